/* Developer page: an outside page as it would lie in an interstitial. */
document.getElementById('close')?.addEventListener('click', (event) => {
  alert('关闭插屏');
  event.preventDefault();
});
document.getElementById('leave')?.addEventListener('click', () => history.back());
