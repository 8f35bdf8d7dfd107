/**
 * Runs in the page. Counts what it has asked of the outside and is still waiting for: requests, scripts, calls to the host.
 * Returns the function that gives the count.
 */
export function countRequests(): () => number {
  let pending = 0;
  const count = <Answer>(answer: Promise<Answer>) => {
    const end = () => {
      pending -= 1;
    };
    pending += 1;
    answer.then(end, end);
    return answer;
  };
  const countUntil = (target: EventTarget, ...events: string[]) =>
    count(new Promise((done) => events.map((event) => target.addEventListener(event, done))));

  const { fetch, hallAct } = window;
  window.fetch = (...call) => count(fetch(...call));
  window.hallAct = (...call) => count(hallAct(...call));
  const { send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (body) {
    send.call(this, body);
    countUntil(this, 'loadend');
  };
  new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (node instanceof HTMLScriptElement && node.src) countUntil(node, 'load', 'error');
    }
  }).observe(document, { childList: true, subtree: true });
  return () => pending;
}
