import { G } from '../../framework';

/** Keeps the display on until the returned function is called. */
export function keepAwake(): () => void {
  G.NativeUtil.callNative('keepAwake', { isOn: true });
  return () => G.NativeUtil.callNative('keepAwake', { isOn: false });
}
