import type { ReactNode } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, Text, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { currentSessionCtrl } from '../../../model/social/currentSession';
import { ButtonShell, du } from '../../../ui';
import { PINK_TEXT, VIOLET_TEXT } from '../../../ui/colours';
import { COUPLE, isCouple, type Kind, nameOfKind } from '../pair/kinds';
import { isOver, lookOf, sealOf, stateOf } from './states';

interface Invitation {
  relationType?: Kind;
  rid?: number | string;
  intimacyInviteRecordId?: number | string;
  sendAccountId?: number | string;
}
/** The message as the conversation passes it; its content comes from outside and may be invalid. */
interface BubbleProps {
  currentMessage: { _id?: string; RelationInvitation?: object; user?: { _id?: unknown; msgStatus?: string } };
}

/** An envelope that opens the invitation's page. */
export function InvitationBubble({ currentMessage }: BubbleProps): ReactNode {
  const {
    relationType = COUPLE,
    intimacyInviteRecordId = '',
    ...letter
  } = (currentMessage.RelationInvitation ?? {}) as Invitation;
  const status = currentMessage.user?.msgStatus;
  const known = stateOf(status);
  const state = known === 'unknown' ? 'waiting' : known;
  const isSelf = isOwnId(letter.sendAccountId);
  const relation = nameOfKind(relationType);
  const { LANG } = G;
  const text = {
    waiting: ke.STR.placeholder(LANG.intimacy_invitation_card, { relation }),
    agreed: ke.STR.placeholder(LANG.intimacy_we_becom_relation, { relation }),
    refused: LANG.intimacy_so_sorry,
    expired: LANG.intimacy_fail,
  }[state];

  const open = async (): Promise<void> => {
    if (currentSessionCtrl.data.isGaming) return void ke.MSG.show(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
    const ids = [letter.rid ?? ''];
    const asked = G.APIClient.getUsersInfoWithType(ids, { isHide: 0 });
    const [userInfo] = await ke.whileWanted(asked);
    if (!userInfo) return;
    const param = { ...letter, intimacyInviteRecordId, showStatus: status, relationType, isSelf, userInfo };
    G.moduleMgr.navigate('Session_Modal_IntimacyActions', { param });
  };
  return (
    <ButtonShell aria-label={text} activeOpacity={1} onPress={() => open().catch(() => {})}>
      <ImageBackground
        source={isOver(state) ? 'intimacy_envelope' : `intimacy_${lookOf(relationType)}_envelope`}
        resizeMode="stretch"
        style={ENVELOPE}
      >
        <View style={WORDS}>
          <Text numberOfLines={2} style={TEXT}>
            {text}
          </Text>
        </View>
        <Image source={sealOf(state, relationType)} resizeMode="contain" style={{ width: du(88), height: du(88) }} />
        {state === 'waiting' && !isSelf && (
          <View style={OPEN}>
            <Text numberOfLines={1} style={[OPEN_WORD, isCouple(relationType) && { color: PINK_TEXT }]}>
              {LANG.intimacy_open_letter}
            </Text>
          </View>
        )}
      </ImageBackground>
    </ButtonShell>
  );
}

const ENVELOPE = { width: du(360), height: du(260), alignItems: 'center' } as const;
const WORDS = { height: du(104), width: '90%', justifyContent: 'center' } as const;
const TEXT = {
  fontSize: du(30),
  lineHeight: du(38),
  fontWeight: '600',
  color: '#FFF',
  textAlign: 'center',
} as const;
const OPEN = {
  maxWidth: du(220),
  marginTop: du(6),
  paddingHorizontal: du(28),
  paddingVertical: du(6),
  borderRadius: du(24),
  backgroundColor: '#FFF',
} as const;
const OPEN_WORD = { fontSize: du(24), fontWeight: '600', color: VIOLET_TEXT } as const;
