import type { ReactNode } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { screen, type Tray, useData, View } from '../../../framework/rx';
import { UserAcquisitionUtil } from '../../../model/account/UserAcquisitionUtil';
import { gameMap, gameName } from '../../../model/rooms/miniGames';
import { redDotMgr } from '../../../model/shared/RedDotMgr';
import { ButtonShell, betweenBars, du, Icon, KeComps, useDrag } from '../../../ui';
import { RED } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { modal } from '../../../ui/panels/modal';

function share(appId: string): void {
  const title = ke.STR.placeholder(G.LANG.external_sharing_game_1, { gamename: gameName(appId) });
  const photo = gameMap[appId]?.shareIcon ?? '';
  modal.show('shareType', { shareInfo: { title, photo, isInviteGame: true, id: 'game', appId } });
}

/** The buttons to share and close the game. New users who were sent directly into the game can't close it. */
export function Capsule({ appId, tray, onClose }: { appId: string; tray: Tray; onClose: () => void }): ReactNode {
  useData(tray, ['panels']);
  const { flowDetail } = UserAcquisitionUtil;
  if (flowDetail?.hideGameCloseButton) return null;
  return (
    <View style={['CMiniApp_ctrl', tray.panels.length > 0 && BEHIND]}>
      <ButtonShell aria-label={G.LANG.more} activeOpacity={0.9} style="CMiniApp_ctrl_item" onPress={() => share(appId)}>
        <Icon source="common_more" size={du(36)} color="#FFF" />
      </ButtonShell>
      <View style="CMiniApp_ctrl_line" />
      <ButtonShell aria-label={G.LANG.quit} activeOpacity={0.9} style="CMiniApp_ctrl_item" onPress={onClose}>
        <Icon source="common_close_white" size={du(30)} color="#FFF" />
      </ButtonShell>
    </View>
  );
}

/** It lies over open panels, but belongs to the game behind them. */
const BEHIND = { opacity: 0.4 } as const;

const SIZE = du(80);
const EDGE = du(5);
/** The resting position at the nearer side, relative to the initial one. */
const restAt = (x: number): number => (x >= screen.width / 2 ? screen.width - du(85) - EDGE : 0);

const [ONE_DIGIT, TWO_DIGITS] = [10, 100];
const badgeWidth = (count: number): number => du(count < ONE_DIGIT ? 20 : count < TWO_DIGITS ? 45 : 60);

/** Opens the conversations; it can be dragged aside. */
export function ChatButton({ onPress }: { onPress: () => void }): ReactNode {
  const counter = redDotMgr.getCtrl('chat');
  useData(counter, ['count']);
  const { style, ...drag } = useDrag(restAt, HEIGHTS);
  const count = Number(counter?.data.count ?? 0);
  return (
    <Animated.View {...drag} style={[PLACE, style]}>
      <ButtonShell aria-label={G.LANG.have_a_chat} onPress={onPress}>
        <KeComps.KeBadge
          type="text"
          visible={count > 0}
          text={count}
          badgeStyle={{ backgroundColor: RED, minWidth: badgeWidth(count) }}
        >
          <View style={BUBBLE}>
            <Icon source="common_mess" size={SIZE / 2} color="#FFF" />
          </View>
        </KeComps.KeBadge>
      </ButtonShell>
    </Animated.View>
  );
}

const PLACE = { position: 'absolute', left: EDGE, top: '25%' } as const;
const HEIGHTS = betweenBars(screen.height / 4, SIZE);
const BUBBLE = {
  width: SIZE,
  height: SIZE,
  borderRadius: SIZE / 2,
  backgroundColor: 'rgba(0,0,0,.3)',
  ...centred,
} as const;
