const begun = new WeakSet<HTMLTextAreaElement>();

/**
 * Focusing a field with text puts the cursor at its end, as on phones; browsers would put it at the start. A press into
 * the text is handled later and moves the cursor to that place.
 */
function beginAtEnd({ target }: FocusEvent): void {
  if (!(target instanceof HTMLTextAreaElement) || begun.has(target)) return;
  begun.add(target);
  target.setSelectionRange(target.value.length, target.value.length);
}
addEventListener('focusin', beginAtEnd, { capture: true });
