/* The adapters of the quick-game and mini-game hosts. `startSdk` fetches this module only where such a runtime is. */
import { adapters } from '../manager/hosts';
import { HuaweiPlatform } from './HuaweiPlatform';
import { KuaishouPlatform } from './KuaishouPlatform';
import { OppoPlatform } from './OppoPlatform';
import { QqPlatform } from './QqPlatform';
import { TtPlatform } from './TtPlatform';
import { VivoPlatform } from './VivoPlatform';
import { WxPlatform } from './WxPlatform';

adapters.oppo = OppoPlatform;
adapters.vivo = VivoPlatform;
adapters.huawei = HuaweiPlatform;
adapters.kuaishou = KuaishouPlatform;
adapters.tt = TtPlatform;
adapters.qq = QqPlatform;
adapters.wx = WxPlatform;
