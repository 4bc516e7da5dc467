import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, useData } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { getPartyPlayWayTypeNameByGameTypeId } from '../../../model/rooms/RunningGame';
import { AnimationAdapter, ButtonShell, du } from '../../../ui';
import { PartnerGameEntrance } from '../../../ui/community/PartnerGameEntrance';

/** The room or game that somebody is in; a press joins them. */
export function Whereabouts({ user }: { user: AccountInfoCtrl }): ReactNode {
  useData(user, ['voiceRoomBehave', 'gameUserBehaviorVo']);
  const { voiceRoomBehave, gameUserBehaviorVo } = user.data;
  const { roomId, gameType } = voiceRoomBehave ?? {};
  if (!roomId)
    return gameUserBehaviorVo ? <PartnerGameEntrance type={2} gameUserBehaviorVo={gameUserBehaviorVo} /> : null;
  const join = () => {
    G.enterParty(roomId);
    G.biCommunity.event('chatroom_access', { chatroom_id: roomId, party_type: gameType, entrance: '会话列表' });
  };
  const place = gameType ? getPartyPlayWayTypeNameByGameTypeId(gameType) : G.LANG.information_partying;
  return (
    <ButtonShell aria-label={place} hitSlop={du(12)} style={ROW} onPress={join}>
      <AnimationAdapter source="dy/animation/party/party_message.pag" style={{ width: du(28), height: du(28) }} />
      <Text numberOfLines={1} style="information_partying">
        {place}
      </Text>
    </ButtonShell>
  );
}
/** Its smaller text stands on one line with the message beside it. */
const ROW = { flexDirection: 'row', alignItems: 'center', gap: du(6), maxWidth: du(180), marginTop: du(3) } as const;
