import { type ReactNode, useCallback, useEffect } from 'react';
import { worded } from '../../../data/lang/wording';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, Text, useData, useHear } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { countPress, isOwner, isPartyManager } from '../../../model/rooms/roles';
import { ButtonShell } from '../../../ui';
import { row } from '../../../ui/layout';
import { partyMgr } from '../entry/PartyMgr';
import { BY_OWNER, isInFront } from '../entry/visit';
import { ownerFollow } from '../screen/ownerFollow';
import { Bubble, Flow, type ItemProps, Nickname, Who } from './parts';

const TOAST = { admin: CFG_ID.c_msgCode.ADMIN_PROMOTION, noAdmin: CFG_ID.c_msgCode.ADMIN_PERMISSION_BEMOVED };
const TOAST_MS = 100;
const FOLLOWED = 22;

const Words = ({ children }: { children: string }): ReactNode =>
  !!children && <Text style="CPartyManagerItem-MsgType-Text"> {children}</Text>;

interface ActionLineProps extends ItemProps {
  byOwner: boolean;
  action: string;
}
/** An action of the owner or an administrator towards a member. */
function ActionLine({ usrInfoCtrl, byOwner, action, ...line }: ActionLineProps): ReactNode {
  const { roomDetailCtrl: room, itemCtrl } = line;
  const { kick_out_the_party_homeowner, kick_out_the_party_admin } = G.LANG;
  const keeper = room.getAccountInfoCtrl(itemCtrl.data.msgContent?.accountId);
  return (
    <Bubble>
      <Flow>
        <Who {...line} usrInfoCtrl={usrInfoCtrl} />
        {/* English says what happened before it says by whom, Chinese after that. */}
        <Words>{worded('', action)}</Words>
        <Words>{byOwner ? kick_out_the_party_homeowner : kick_out_the_party_admin}</Words>
        <Text> </Text>
        <Nickname {...line} usrInfoCtrl={keeper} />
        <Words>{worded(action, '')}</Words>
      </Flow>
    </Bubble>
  );
}

/** Somebody became an administrator or was removed. */
export function AdminOrKickLine(line: ItemProps): ReactNode {
  const { roomDetailCtrl: room, itemCtrl, usrInfoCtrl } = line;
  const { type, msgId = '', msgContent = {} } = itemCtrl.data;
  const isKick = type === 'ROOM_KICKED';
  const shown = isKick ? room.getAccountInfoCtrl(msgContent.targetAccountId) : usrInfoCtrl;
  const isOwn = isOwnId(isKick ? msgContent.targetAccountId : msgContent.accountId);
  const isNewAdmin = Number(msgContent.handle) === 1;

  const congratulate = useCallback(async (): Promise<void> => {
    if (isKick || !isOwn || !isInFront()) return;
    if ((await G.LocalStorage.getItem(msgId)) === '1') return;
    void G.LocalStorage.setItem(msgId, '1');
    // The user may have been away while the owner took it back.
    if (isPartyManager(room) !== isNewAdmin) return;
    ke.setTimeout(() => ke.MSG.show(isNewAdmin ? TOAST.admin : TOAST.noAdmin), TOAST_MS);
  }, [room, isKick, isOwn, isNewAdmin, msgId]);
  useEffect(() => void congratulate(), [congratulate]);
  useHear({ APP_STATE_CHANGED: () => void congratulate() });

  if (isKick) {
    if (isOwn) return null;
    const byOwner = msgContent.accountIdStatus === BY_OWNER;
    return <ActionLine {...line} usrInfoCtrl={shown} byOwner={byOwner} action={G.LANG.kick_out_the_party_1} />;
  }
  if (!isNewAdmin) return null;
  return (
    <Bubble>
      <Flow>
        <Who {...line} usrInfoCtrl={shown} />
        <Words>{G.LANG.become_admin}</Words>
      </Flow>
    </Bubble>
  );
}

/** Somebody was muted for a while. */
export function SilencedLine(line: ItemProps): ReactNode {
  const { targetAccountId, message } = line.itemCtrl.data.msgContent ?? {};
  const silenced = line.roomDetailCtrl.getAccountInfoCtrl(targetAccountId);
  return <ActionLine {...line} usrInfoCtrl={silenced} byOwner={!!message?.isOwner} action={G.LANG.party_muted} />;
}

/** Somebody follows the owner; readers who don't can do so here. */
export function FollowLine(line: ItemProps): ReactNode {
  const { roomDetailCtrl: room, roomOperCtrl } = line;
  useData(ownerFollow, ['followStatic']);
  const join = () =>
    ownerFollow.follow(room, () => {
      countPress(room, '公屏+1关注按钮');
      G.biCommunity.event('follow', { follow_type: FOLLOWED });
      partyMgr.Im.send_follow_owner_msg(room);
    });
  const mayFollow = ownerFollow.data.followStatic === 0 && !roomOperCtrl.data.isOwner && !isOwner(room);
  return (
    <Bubble style={row}>
      <Flow>
        <Who {...line} />
        <Text style="PartyMsg-FollowRoomOwner"> {G.LANG.follow_the_homeowner}</Text>
      </Flow>
      {mayFollow && (
        <ButtonShell aria-label={G.LANG.follow} onPress={join} style="PartyMsg_addOneStyle_01">
          <Image source="party_add_01" resizeMode="contain" style={{ width: '60%', height: '60%' }} />
        </ButtonShell>
      )}
    </Bubble>
  );
}
