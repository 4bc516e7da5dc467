import { type ReactNode, useEffect } from 'react';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { ButtonShell, du, FramedAvatar } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { type BubbleProps, holding } from '../session/bubbles/bubble';

interface Invitation {
  room_owner?: { id?: Id };
  description?: string;
  origin_json_data?: RecordOf<'IRoomDetail'> & { createAccountId?: Id; realCoverSource?: string };
}
const TOGETHER_MS = 500;

/** Finds out which hosts of visible invitations are in a room now, with a single request for all of them. */
class Hosts extends ke.Emitter<{ inRoom: readonly string[] }> {
  static override __className = 'G.InvitingHosts';
  private seen!: Set<string>;
  private wait?: ke.Timer;

  override ctor_b(): void {
    super.ctor_b();
    this.seen = new Set();
  }
  look(host: Id): void {
    this.seen.add(String(host));
    this.wait ??= ke.setTimeout(() => void this.ask(), TOGETHER_MS);
  }
  private async ask(): Promise<void> {
    this.wait = undefined;
    const rooms = await G.APIClient.getUserRoomInfo({ accountIds: [...this.seen] }).catch(ke.quietly);
    if (rooms) this.setData({ inRoom: rooms.map(({ accountId }) => String(accountId)) });
  }
}
const hosts = new Hosts();

/** An invitation to a room; the host's avatar shows whether they are still there. */
export function RoomCard(props: BubbleProps): ReactNode {
  const { room_owner, description, origin_json_data = {} } = props.message.record as Invitation;
  const { id: roomId, createAccountId: accountId, realCoverSource: headImage, gameType } = origin_json_data;
  const host = room_owner?.id;
  useData(hosts, ['inRoom']);
  useEffect(() => {
    if (host !== undefined) hosts.look(host);
  }, [host]);
  const isThere = hosts.data.inRoom?.includes(String(host));
  const onEntered = () =>
    G.biCommunity.event('chatroom_access', { chatroom_id: roomId, party_type: gameType, entrance: '聊天语音房邀请' });
  const enter = () => {
    if (roomId !== undefined) G.enterParty(roomId, { onEntered });
  };
  return (
    <ButtonShell {...holding(props)} aria-label={description} style={CARD} onPress={enter}>
      <Text style={{ margin: du(24), fontSize: du(24), color: GREY_550 }}>{G.LANG.party_friend_title}</Text>
      <View style={BODY}>
        <FramedAvatar
          size={84}
          data={{ accountId, headImage, voiceRoomBehave: isThere ? { roomId } : undefined }}
          disableOnPress
        />
        <Text numberOfLines={3} style={{ flex: 1, fontSize: du(28), lineHeight: du(36), color: GREY_800 }}>
          {description}
        </Text>
      </View>
    </ButtonShell>
  );
}
const CARD = { width: du(548), borderRadius: du(24), backgroundColor: '#FFF' } as const;
const BODY = { ...row, gap: du(24), marginBottom: du(24), paddingHorizontal: du(24) } as const;
