import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { CFG_ID } from '../../data/messages';
import { ke } from '../../framework';
import { type Dlg, type Drawer, useBackPress } from '../../framework/rx';
import type { ScreenProps } from '../screen';

const { GIVEUP_EDITTEXT } = CFG_ID.c_msgCode;

/** Asks before something that the user has entered is lost. */
export const askToDiscard = (discard: () => void): void => void ke.MSG.show(GIVEUP_EDITTEXT, undefined, discard);

/**
 * A press beside a panel is often meant to hide the keyboard, and must not discard the input. The back key asks first.
 * Returns what closes the panel, which asks as well.
 */
export function useKeptInput(panel: Dlg | Drawer, hasChanged: boolean): () => void {
  const close = (): void => (hasChanged ? askToDiscard(() => panel.close()) : panel.close());
  useEffect(() => {
    panel.leave = () => (hasChanged ? Keyboard.dismiss() : panel.close());
  }, [panel, hasChanged]);
  useBackPress(close, hasChanged);
  return close;
}

/** The same for a page: the back key asks, and a swipe does nothing. Returns the way back for its arrow, which asks as well. */
export function useKeptPage({ goBack, setOptions }: ScreenProps['navigation'], hasInput: boolean): () => void {
  useEffect(() => setOptions?.({ gestureEnabled: hasInput ? false : undefined }), [setOptions, hasInput]);
  const leave = (): void => (hasInput ? askToDiscard(goBack) : goBack());
  useBackPress(leave, hasInput);
  return leave;
}
