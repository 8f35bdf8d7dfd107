/** Copies a text, and leaves selected what was selected before. Fails without a reason when the page may not copy. */
export async function copyText(text: string): Promise<void> {
  const selection = document.getSelection();
  const before = selection?.rangeCount ? selection.getRangeAt(0) : undefined;
  const field = document.createElement('textarea');
  field.value = text;
  field.readOnly = true; // keeps the keyboard away
  field.style.cssText = 'position:absolute;left:-9999px;font-size:12pt';
  document.body.append(field);
  field.select();
  field.setSelectionRange(0, text.length);
  const copied = attempt(() => document.execCommand('copy'));
  field.remove();
  if (before) {
    selection?.removeAllRanges();
    selection?.addRange(before);
  }
  if (!copied) return Promise.reject();
}

function attempt(copy: () => boolean): boolean {
  try {
    return copy();
  } catch {
    return false;
  }
}
