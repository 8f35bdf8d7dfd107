/*
 * The adapters of the hosts other than the hall. A delivery for one of them constructs that host's `Init`, with the ad
 * units of its deployment (`VessikAd` on the page), and then `InitPlatForm`. The game for the hall doesn't import this.
 */

export * as VynOPPO from './oppo';
export * as VynTwoTwoThree from './twoTwoThree';
export * as VynVIVO from './vivo';
export * as VynWX from './wx';
