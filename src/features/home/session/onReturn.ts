import { AppState, Platform } from 'react-native';

/**
 * Runs when the user has returned from another app and may have copied something there. A question of the system, such as
 * that of iPhones about the clipboard itself, doesn't count: it only makes the app inactive.
 */
export function onReturn(run: () => void): () => void {
  let wasAway = false;
  const comeBack = (): void => {
    if (wasAway) run();
    wasAway = false;
  };
  // Android lets only the window with the focus read the clipboard, which gets it after the app is active.
  const hasFocus = Platform.OS === 'android';
  const states = AppState.addEventListener('change', (state) => {
    if (state === 'background') wasAway = true;
    else if (state === 'active' && !hasFocus) comeBack();
  });
  const focus = hasFocus ? AppState.addEventListener('focus', comeBack) : undefined;
  return () => {
    states.remove();
    focus?.remove();
  };
}
