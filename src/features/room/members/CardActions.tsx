import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isOwnId } from '../../../model/account/own';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner, isPartyManager } from '../../../model/rooms/roles';
import { ButtonShell, du } from '../../../ui';
import { DIVIDER } from '../../../ui/colours';
import { nameOf } from '../../../ui/people/user';
import { shortenText } from '../../../ui/texts/shorten';
import type { RoomOper } from '../roomOper';

interface ActionViewProps {
  roomDetailCtrl: RoomDetailCtrl;
  accountInfoCtrl: AccountInfoCtrl;
  roomOperCtrl: RoomOper;
  onLeaveSeatPress: () => void;
  onMutePress: (isLocked: boolean) => void;
  onSetOrRemoveAdminPress: (isSet: boolean) => void;
  onMention: (user: AccountInfoCtrl) => void;
}
const LONGEST_NAME = 6;
/** The buttons for the member's seat and role, depending on the viewer's rights. */
export function CardActions(props: ActionViewProps): ReactNode {
  const { roomDetailCtrl: room, accountInfoCtrl: user, roomOperCtrl } = props;
  useData(room, ['admins']);
  const { accountId } = user;
  const { LANG } = G;
  const isMe = isOwnId(accountId);
  // As it was when the card opened: no button may take the place of another under the finger.
  const [{ isSeated, isLocked, mayMove }] = useState(() => {
    const seat = room.getSeatInfoCtr(accountId);
    return {
      isSeated: !!seat,
      isLocked: !!seat?.micDisabledByOwner,
      mayMove: isPartyManager(room) && !isPartyManager(room, accountId) && !isOwner(room, accountId),
    };
  });
  const isAdmin = isPartyManager(room, accountId);
  const isOwnRoom = !!roomOperCtrl.data.isOwner;
  const stand = { title: LANG.party_mic_close1, onPress: props.onLeaveSeatPress };
  const mute = {
    title: isLocked ? LANG.party_mic_ban_relieve : LANG.party_mic_ban,
    onPress: () => props.onMutePress(!isLocked),
  };
  const admin = {
    title: isAdmin ? LANG.remove_admin : LANG.set_admin,
    onPress: () => props.onSetOrRemoveAdminPress(!isAdmin),
  };
  const mention = {
    title: LANG.party_mentioned + shortenText(nameOf(user), LONGEST_NAME),
    onPress: () => props.onMention(user),
  };
  function actions() {
    if (isMe) return isSeated && !isOwnRoom ? [{ ...stand, title: LANG.party_mic_close }] : [];
    if (isOwnRoom) return isSeated ? [stand, mute, admin, mention] : [admin, mention];
    return isSeated && mayMove ? [stand, mute, mention] : [mention];
  }
  const shown = actions();
  if (!shown.length) return <View style="CPartyUserInfoActionView-Empty" />;
  return (
    <View style={ACTIONS}>
      {shown.map(({ title, onPress }, index) => (
        <ButtonShell
          key={title}
          aria-label={title}
          onPress={onPress}
          // Only texts of several words can go on in a second line.
          style={['CPartyUserInfoActionView-Text-Contain', index > 0 && DIVIDED, title === mention.title && WHOLE]}
        >
          <Text numberOfLines={2} style={['CPartyUserInfoActionView-Text', { textAlign: 'center' }]}>
            {title}
          </Text>
        </ButtonShell>
      ))}
    </View>
  );
}

const ACTIONS = { flexDirection: 'row', alignSelf: 'stretch', height: du(88), marginTop: du(16) } as const;
const WHOLE = { flexShrink: 0 } as const;
const DIVIDED = { borderLeftWidth: 1, borderColor: DIVIDER } as const;
