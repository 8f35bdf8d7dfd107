/** The differences between hosts in the ad flows that they share. QQ shows no ads. */
export const HOST_RULES = {
  oppo: { videoStart: 'showOnLoadEvent', emptyCloseIsComplete: true, bannerIsUpOn: 'request', bannerRefreshOn: 'Hide' },
  vivo: { videoStart: 'show', emptyCloseIsComplete: false, bannerIsUpOn: 'request', bannerRefreshOn: 'Close' },
  huawei: { videoStart: 'show', emptyCloseIsComplete: true, bannerIsUpOn: 'event' },
  tt: { videoStart: 'loadThenShow', emptyCloseIsComplete: true, bannerIsUpOn: 'request', hasAnalytics: true },
  kuaishou: { videoStart: 'show', emptyCloseIsComplete: false, bannerIsUpOn: 'event', hasAnalytics: true },
  wx: { videoStart: 'loadThenShow', emptyCloseIsComplete: true, bannerIsUpOn: 'request', hasAnalytics: true },
} satisfies Record<string, HostRules>;

export interface HostRules {
  /** Whether a video is loaded first, and what shows that it is: the load event, or the promise of `load()`. */
  videoStart: 'show' | 'showOnLoadEvent' | 'loadThenShow';
  /** Whether a video whose close event has no result counts as watched. */
  emptyCloseIsComplete: boolean;
  /** Whether `hasBanner` is set by the request, or later by the host's answer. */
  bannerIsUpOn: 'request' | 'event';
  /** The event after which a banner comes back by itself. */
  bannerRefreshOn?: 'Hide' | 'Close';
  /** Whether videos are reported to the analytics service. */
  hasAnalytics?: boolean;
}
