import type { ReactNode } from 'react';
import { VOICE_ROOM_MESSAGE_TYPE as LINE, LONGEST_NOTICE } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { exactPattern } from '../../../model/exactPattern';
import { getPartyPlayWayTypeNameByGameTypeId } from '../../../model/rooms/RunningGame';
import { ButtonShell, du, LevelLineText, ParsedText } from '../../../ui';
import { GREY_200 } from '../../../ui/colours';
import type { Content } from '../messages/content';
import { BackgroundPicker } from '../panels/BackgroundPicker';
import { text, WHITE } from '../screen/look';
import { Bubble, CYAN, Flow, type ItemProps, Who } from './parts';

const COLOURS: Readonly<Record<number, string>> = { [LINE.SYS_MSG_COVER]: CYAN, [LINE.WARNING_MSG]: '#FF7182' };

/** The text in a message is in the language of whoever has joined, warned the room or changed the party. */
function wordsOf({ type, message }: Content): string {
  const { LANG } = G;
  if (type === LINE.ENTER_ROOM_MESSAGE_V2) return ke.STR.placeholder(LANG.party_audience_join, { nickname: '' });
  if (type === LINE.WARNING_MSG) return LANG.warning_party1;
  const { text = '', gameType } = message ?? {};
  return gameType
    ? ke.STR.placeholder(LANG.party_type_change_notice, { partytype: getPartyPlayWayTypeNameByGameTypeId(gameType) })
    : (text ?? '');
}

/** Notices of the app, and who has joined. */
export function SystemLine({ usrInfoCtrl, ...line }: ItemProps): ReactNode {
  const { msgContent: content = {}, isUnfolded } = line.itemCtrl.data;
  const { type = 0 } = content;
  const isEntrance = type === LINE.ENTER_ROOM_MESSAGE_V2;
  const words = wordsOf(content);
  const isFolded = !isUnfolded && words.length > LONGEST_NOTICE;
  const unfold = () => {
    line.onUnfold?.();
    line.itemCtrl.setData({ isUnfolded: true });
  };
  const read = () => G.moduleMgr.navigate('RechargeAgreement', { param: { type: 'voice_room_user_norm' } });
  const agreement = {
    pattern: exactPattern(G.LANG.party_use_protocol),
    // Browsers would also underline the space at the end of a line.
    style: { textDecorationLine: 'underline', color: WHITE, whiteSpace: 'pre-line' } as object,
    onPress: read,
  };
  return (
    <Bubble>
      <Flow numberOfLines={isFolded ? 2 : undefined} onPress={isFolded ? unfold : undefined}>
        {isEntrance && <Who {...line} usrInfoCtrl={usrInfoCtrl} placeHolder=" " />}
        <ParsedText parse={[agreement]} style={text(25, COLOURS[type] ?? GREY_200)}>
          {words}
        </ParsedText>
      </Flow>
    </Bubble>
  );
}

/** The owner's background is about to expire, unless it has been renewed. */
export function BackgroundEndsLine({ roomDetailCtrl }: ItemProps): ReactNode {
  useData(roomDetailCtrl, ['bgEndTime']);
  if (!roomDetailCtrl.isBackgroundEnding) return null;
  const renew = () => void BackgroundPicker.show({ roomDetailCtrl });
  return (
    <Bubble style={{ borderWidth: 1, borderColor: CYAN, paddingVertical: du(14), alignItems: 'flex-end' }}>
      <Text style={{ ...text(26, CYAN), lineHeight: du(38) }}>{G.LANG.background_expiration_reminder}</Text>
      <ButtonShell aria-label={G.LANG.btn_renew_now} onPress={renew} style={RENEW}>
        <Text style={text(24)}>{G.LANG.btn_renew_now}</Text>
      </ButtonShell>
    </Bubble>
  );
}

interface TipProps {
  isWealth: boolean;
  level: number;
  accountInfoCtrl?: AccountInfoCtrl;
}
export const LevelLine = ({ accountInfoCtrl, ...tip }: TipProps): ReactNode => (
  <View style={{ marginLeft: du(-20) }}>
    <LevelLineText {...tip} accountInfoCtrl={accountInfoCtrl ?? {}} />
  </View>
);

const RENEW = {
  height: du(52),
  paddingHorizontal: du(22),
  marginTop: du(8),
  borderRadius: du(26),
  backgroundColor: '#25D4D0',
  justifyContent: 'center',
} as const;
