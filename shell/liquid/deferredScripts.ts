/** Runs the page's scripts of the type "text/deferred", in their order; the browser itself passes them over. */
export function runDeferredScripts(): void {
  for (const deferred of document.querySelectorAll<HTMLScriptElement>('script[type="text/deferred"]')) {
    const script = document.createElement('script');
    script.text = deferred.text;
    deferred.replaceWith(script);
  }
}
