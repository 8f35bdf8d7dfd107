/** Who publishes the games. The protocol types 1, 2 and 3 stand for them, in this order. */
export interface Company {
  name: string;
  address: string;
  email: string;
  /** When its texts were last changed, and since when they hold. */
  updated: string;
  effective: string;
}

export const companies: Company[] = [
  {
    name: '纸鲸木马网络科技有限公司',
    address: '海湾市灯塔区纸船路 18 号 6 层',
    email: 'service@paperwhale.example',
    updated: '2025 年 3 月 1 日',
    effective: '2025 年 3 月 10 日',
  },
  {
    name: '石榴风车互动娱乐有限公司',
    address: '海湾市果园区风车街 7 号 2 层',
    email: 'service@pomegranate.example',
    updated: '2025 年 3 月 1 日',
    effective: '2025 年 3 月 10 日',
  },
  {
    name: '晴耳云朵软件有限公司',
    address: '海湾市晴天区云朵大道 202 号 11 层',
    email: 'service@cloudear.example',
    updated: '2025 年 4 月 15 日',
    effective: '2025 年 5 月 1 日',
  },
];
