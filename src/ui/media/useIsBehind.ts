import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { ke } from '../../framework';
import { Dlg, dlgTray } from '../../framework/rx';
import { audioFocus } from './audioFocus';

const isPageHidden = (): boolean => dlgTray.panels.some((panel) => panel instanceof Dlg && panel.hidesPage);

/**
 * Whether another page or a picture in full screen hides the player, which must not be heard then. A film isn't heard behind
 * another app either. `tell` hears of it at once: slow phones need half a second until the component renders again, and after a glance elsewhere it doesn't
 * at all.
 */
export function useIsBehind(isFilm: boolean, tell?: (isBehind: boolean) => void): boolean {
  const navigation = useContext(NavigationContext);
  const look = () => (!!navigation && (!navigation.isFocused() || isPageHidden())) || (!audioFocus.isFront && isFilm);
  const [isBehind, setBehind] = useState(look);
  const given = useRef({ look, tell });
  given.current = { look, tell };
  useEffect(() => {
    let last = given.current.look();
    setBehind(last);
    const follow = (isNow: boolean): void => {
      if (isNow === last) return;
      last = isNow;
      given.current.tell?.(isNow);
      setBehind(isNow);
    };
    const update = () => follow(given.current.look());
    dlgTray.on('panels', update);
    const stops = [
      () => dlgTray.off('panels', update),
      ke.hear({ PAGE_CHANGED: update, APP_STATE_FRONT: update }),
      navigation?.addListener('beforeRemove', () => follow(true)),
      navigation?.addListener('blur', update),
      navigation?.addListener('focus', update),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [navigation]);
  return isBehind;
}
