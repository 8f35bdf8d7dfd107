/*
 * Writes the rights holder and age line into two labels, from the native shell on iOS and Android
 * and from the host's entry in `VessikAd` elsewhere. A default holder is written first and stays
 * wherever no later step replaces it.
 */
import { type Box, Label, Script } from '#engine';
import settings from '#settings';
import { ageLine, ageOf } from '../../core/ages';
import { PlatformFlags } from '../../core/definitions';
import { gameOptions } from '../../core/options';
import { page } from '../../core/page';
import { SdkManager } from '../../core/sdkManager';

/** The notice of a loading screen: healthy gaming, the holder of the rights, and the lowest age for the game. */
export class fastISBN extends Script<Box> {
  onAwake(): void {
    if (!this.owner) return;
    this.owner.find('isbn', Label)?.set({ text: `著作人:${MAKER.name}\n登记码: ` });
    if (!SdkManager._inited) return;
    if (SdkManager.isPlatform(PlatformFlags.ios | PlatformFlags.android)) this.fillFromShell();
    else this.fillFor(SdkManager.getPtName());
  }

  private fillFromShell(): void {
    const isbn = SdkManager.nativeIsOpenString('isbn');
    // The shell sends both values in one string: `A~12` gives holder `A` and number `12`, and
    // without a `~` the number is empty.
    const [holder, number = ''] = isbn.split('~');
    const age = ageOf(SdkManager.nativeIsOpenInt('AgeAppropriate'));
    if (isbn) this.write(`著作人:${holder}登记号:${number}`, age ? ageLine(age) : '');
  }

  private fillFor(host: string): void {
    // A host without an entry yields no holder or number, but still the age 8.
    const { ISBN, ISBN_COM, AGE = '8' } = page.VessikAd?.[host] ?? {};
    if (host === 'web') this.show(MAKER.name, MAKER.registration, '8');
    else if (host === 'websub' && !gameOptions.sameNoticeEverywhere) this.owner?.set({ visible: false });
    else if (host === 'tt' && !gameOptions.sameNoticeEverywhere) this.write('', ageLine(AGE), 75);
    else if (ISBN && ISBN_COM) this.show(ISBN_COM, ISBN, AGE);
  }

  private show(holder: string, number: string, age: string): void {
    this.owner?.set({ visible: true });
    this.write(`著作人:${holder}\n登记号:${number}`, ageLine(age));
  }

  private write(holder: string, age: string, bottom = 15): void {
    this.owner?.find('isbn', Label)?.set({ text: holder });
    this.owner?.find('ageTip', Label)?.set({ text: age, bottom });
  }
}

/**
 * The first company in the settings. The class above reads it only when its methods run, after
 * this line.
 */
const [MAKER] = settings.companies;
