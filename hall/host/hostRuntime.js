// The hall's plugin runtime: carries a page's calls to the host. The host answers through the function `hallAct`, which
// stands on the page itself (in a test) or on the page around it (in the hall).
(() => {
  window.hostRuntime = {
    platformId: 'hall',
    version: '1.0.0',
    /** Answers come later, as tasks of their own. */
    exec(success, error, service, action, args) {
      ask(service, action, args).then(
        (answer) => setTimeout(success, 0, answer),
        (reason) => setTimeout(error, 0, reason?.message ?? reason),
      );
    },
  };

  async function ask(service, action, args) {
    if (service !== 'Device') throw new Error(`no service ${service}`);
    return host()(action, args);
  }

  function host() {
    const act = window.hallAct ?? window.parent.hallAct;
    if (!act) throw new Error('the page does not run in the hall');
    return act;
  }

  const reportReady = () => setTimeout(() => document.dispatchEvent(new Event('deviceready')));
  if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', reportReady);
  else reportReady();
})();
