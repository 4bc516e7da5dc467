import { G, ke } from '../../framework';

type Field = HTMLInputElement | HTMLTextAreaElement;
const isField = (target: unknown): target is Field =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

const tell = (num: number): unknown => ke.MSG.show(ke.STR.placeholder(G.LANG.max_input_limt_tips, { num }));

/** Fields tell what they have cut, but hear nothing of a text that is pasted into a full one. */
export function reportCutPastes(): void {
  ke.hear({ INPUT_CUT: ({ longest }) => void tell(longest) });
  if (typeof document === 'undefined') return;
  document.addEventListener('paste', ({ target, clipboardData }) => {
    if (!isField(target) || target.maxLength < 0) return;
    const { value, maxLength: num, selectionStart, selectionEnd } = target;
    if (value.length < num) return;
    const pasted = clipboardData?.getData('text').replaceAll('\r\n', '\n') ?? '';
    const length = value.length - (Number(selectionEnd) - Number(selectionStart)) + pasted.length;
    if (length > num) tell(num);
  });
}
