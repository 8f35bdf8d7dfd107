import settings from '#settings';
import type { Company } from '../../deployments/settings';

const { companies } = settings;

/**
 * The user agreement and the privacy policy. A view puts the first line, the text and the last lines of the publishing
 * company below each other.
 */
export const agreement = [
  '一、您使用本游戏，即表示您同意并遵守本协议，以及我们今后公布的各项规则；规则更新后继续使用的，视为接受更新后的内容。',
  '二、您在游戏中遇到问题或有任何建议，可随时通过本协议末尾的联系方式向我们反馈，我们会认真处理。',
  '三、您应当合法、文明地使用本游戏，不得发布违法、侵权或令人不适的内容，并对自己发布的内容承担责任。',
  '四、您与客服人员沟通时应当互相尊重，不得辱骂、骚扰或冒充客服人员。',
  '五、请妥善保管您的账号和密码，因保管不善造成的损失由您自行承担；发现异常时请及时与我们联系。',
  '六、您对自己在游戏中的行为负责。如行为损害其他玩家或第三方的权益，应当由您承担相应后果。',
].join('\n');

export const privacy = [
  '我们尊重并保护每一位玩家的个人信息，只会按照本政策收集、使用和披露这些信息。请您在开始游戏前仔细阅读。',
  '1. 适用范围\n您使用本游戏时，我们会自动收集运行游戏所必需的信息，包括设备型号、系统版本、网络类型和设备标识符。' +
    '您主动提交的反馈内容也适用本政策。',
  '2. 信息的使用\n我们使用这些信息来运行游戏、发放奖励、统计关卡进度和改进体验，不会出售您的个人信息。' +
    '只有在征得您的同意、法律法规要求，或为保护您和公众的重大权益所必需时，我们才会向第三方披露。',
  '3. 信息安全\n我们采取合理的技术和管理措施，防止您的信息丢失、被盗用或被篡改。' +
    '您可以随时联系我们查询、更正或删除您的信息。',
].join('\n\n');

/** The first and last lines of the agreement texts, by protocol type, beginning with 1. */
export const agreementTopArr = companies.map(({ name }) => `本协议由您与${name}（以下简称“我们”）共同订立。`);
export const privacyTopArr = companies.map(({ name }) => `本隐私政策由${name}（以下简称“我们”）制定并执行。`);
export const agreementBottomArr = companies.map(contactLines);
export const privacyBottomArr = companies.map((company, i) =>
  contactLines({ ...company, updated: i ? company.updated : '' }),
);

function contactLines({ address, email, updated, effective }: Company): string {
  const lines = [
    `联系地址：${address}`,
    `电子邮箱：${email}`,
    updated && `更新日期：${updated}`,
    `生效日期：${effective}`,
  ];
  return lines.filter(Boolean).join('\n');
}
