import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { screen, useListener } from '../../../framework/rx';
import { CBtnShell, transformSize as du, useDrag } from '../../../ui';
import { GameIcon } from '../container/GameIcon';
import { gameName, PARTNER_GAME } from '../games';
import { enter139Game } from './enter139Game';

const SIZE = 100;
const EDGE = du(2);
const [HIDE_MS, UNWIND_MS] = [100, 1000];
/** How far from its own place, at the right, the ball comes to rest. */
const LEFT = -(screen.width - du(SIZE) - 2 * EDGE);
const restAt = (x: number): number => (x <= LEFT / 2 ? LEFT : 0);

/** Takes back what was opened while the game floated, so that it lies over the screen on which it was opened. */
function unwind(): void {
  const { CMiniApp_JumpRouterName: jumped, moduleMgr } = G;
  G.CMiniApp_Float = 0;
  if (!jumped) return moduleMgr.goBack();
  // While it counts as floating, no screen is refused.
  G.CMiniApp_Float = 1;
  moduleMgr.navigate(jumped);
  moduleMgr.goBack();
  moduleMgr.goBack();
  ke.setTimeout(() => {
    G.CMiniApp_Float = 0;
  }, UNWIND_MS);
}

/** What is left of the partner game while the user looks at something else. */
export function CMiniFloat(): ReactNode {
  const [isShown, show] = useState(false);
  const wasShown = useRef(false);
  useListener(
    ke.emitter,
    ['mini_mini_container'],
    () => void ke.setTimeout(() => G.CMiniApp_isOnline && show(true), 0),
  );
  useListener(ke.emitter, ['show_mini_container'], () => void ke.setTimeout(() => show(false), HIDE_MS));
  useListener(ke.emitter, ['hide_mini_container'], () => show(false));
  useEffect(() => {
    if (isShown) Object.assign(G, { CMiniApp_Float: 1, CMiniApp_JumpRouterName: '' });
    else if (wasShown.current && G.CMiniApp_isOnline) {
      unwind();
      if (!ke.SYS.isIOS) G.NativeUtil.callNative('hideNavigationBar', { isShow: false });
      // A game that was closed meanwhile lies over no screen.
    } else G.CMiniApp_Float = 0;
    wasShown.current = isShown;
  }, [isShown]);
  return isShown && <Ball onPress={() => show(false)} />;
}

function Ball({ onPress }: { onPress: () => void }): ReactNode {
  const { style, ...drag } = useDrag(restAt, HEIGHTS);
  const open = (): void => {
    G.biCommunity.event('visit_game', { visit_source: '游戏内圈子悬浮窗' });
    enter139Game({ appId: PARTNER_GAME, from: '游戏悬浮球' }, {});
    onPress();
  };
  return (
    <Animated.View {...drag} style={[PLACE, style]}>
      <CBtnShell aria-label={gameName(PARTNER_GAME)} onPress={open} style={RING}>
        <GameIcon appId={PARTNER_GAME} size={SIZE - 6} />
      </CBtnShell>
    </Animated.View>
  );
}

const FROM_BELOW = du(540);
const BORDER = 100;
const HEIGHTS = [screen.height - FROM_BELOW - du(SIZE) - BORDER, FROM_BELOW - BORDER] as const;
const PLACE = { position: 'absolute', right: EDGE, bottom: FROM_BELOW } as const;
const RING = { padding: du(3), borderRadius: du(SIZE / 2), backgroundColor: '#D9D9D9' };
