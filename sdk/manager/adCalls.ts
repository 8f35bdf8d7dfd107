/*
 * Builds the default show, hide and close callbacks for an ad's queue record, which uses them
 * wherever the caller gives none. A Box is switched through its active flag and detached on
 * closing; a slot is driven by its own methods. The node or slot is read when a callback runs, so
 * one record serves repeated showings.
 */
import { Box } from '#engine';
import { SdkManager } from '../core/sdkManager';
import { type AdSlot, isSlot } from './adSlot';
import { modelOf } from './nativeModel';

/** The functions by which the queue shows and hides an ad: a hidden one stays in the queue, a closed one has left it. */
export interface QueueCalls {
  showCall?(): void;
  hideCall?(): void;
  closeCall?(): void;
}

export function callsFor(ad: object): QueueCalls {
  if (ad instanceof Box) return callsForNode(ad);
  return isSlot(ad) ? callsForSlot(ad) : {};
}

function callsForNode(node: Box): QueueCalls {
  return {
    showCall: () => {
      const model = modelOf(node);
      if (node.name === 'NativeBanner' && model && SdkManager.nativeBannerBtn) {
        model.clickBtns = [SdkManager.nativeBannerBtn];
      }
      // A node without a live parent leaves the queue instead of turning active; that removal
      // checks the queue again, so the ad then on top gets its turn.
      if (!node.parent?.live) return SdkManager.rmvAdQueue(node);
      node.active = true;
      if (model) SdkManager.adTrackPust('show', model.track, model.adId);
      SdkManager.logInfo('队列--显示节点广告：', node.name);
    },
    hideCall: () => {
      node.active = false;
      SdkManager.logInfo('队列--隐藏节点广告：', node.name);
    },
    closeCall: () => {
      node.removeFromParent();
      SdkManager.logInfo('队列--关闭节点广告：', node.name);
    },
  };
}

function callsForSlot(slot: AdSlot): QueueCalls {
  return {
    showCall: () => {
      slot.show(slot._showOpt);
      SdkManager.logInfo('队列--显示系统广告：', slot.name);
    },
    hideCall: () => {
      slot.hide();
      SdkManager.logInfo('队列--隐藏系统广告：', slot.name);
    },
    closeCall: () => {
      slot.hide();
      SdkManager.logInfo('队列--关闭系统广告：', slot.name);
    },
  };
}
