const begun = new WeakSet<HTMLTextAreaElement>();

/**
 * Who enters a text that stands in its field goes on at its end, as on a phone; a browser would begin before the first
 * letter. A press into the text comes after this and puts the caret where it hits.
 */
function beginAtEnd({ target }: FocusEvent): void {
  if (!(target instanceof HTMLTextAreaElement) || begun.has(target)) return;
  begun.add(target);
  target.setSelectionRange(target.value.length, target.value.length);
}
addEventListener('focusin', beginAtEnd, { capture: true });
