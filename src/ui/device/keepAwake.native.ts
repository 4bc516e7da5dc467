import { G } from '../../framework';

/** A party stays open below a page that records a voice, for example. */
let holders = 0;
const tell = (isOn: boolean): void => G.NativeUtil.callNative('keepAwake', { isOn });

/** Keeps the display on until the returned function is called. */
export function keepAwake(): () => void {
  holders++;
  tell(true);
  return () => {
    holders--;
    if (!holders) tell(false);
  };
}
