import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { CFG_ID } from '../../../data/messages';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, Text, useHear, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isShielded } from '../../../model/social/shields';
import { Button, ButtonShell, du, getBottomSpace, SlotHeader } from '../../../ui';
import { GREY_550, PALE_BLUE } from '../../../ui/colours';
import { centred, covering } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import { shortenText } from '../../../ui/texts/shorten';
import { Couple } from '../Couple';
import { offerOwnSeat, push } from '../invite/send';
import { INTIMACY_RESOURCE_DICT, IntimacyRelationPopupLocation, type Kind, nameOfKind } from '../pair/kinds';
import { getIntimacyRelationInfoWith } from '../pair/records';
import { showIntimacyRelation } from '../space/open';
import { isOver, type LetterState, lookOf, sealOf, stateOf } from './states';

const AGREE = 1;
const REFUSE = 2;
const ANSWER_DAYS = 7;
const FROM_LETTER = '3';
const { INTIMACY_LIFTED_NO_SPACE, INTIMACY_CHUMMY_NO_UNLOCK: NO_SLOT } = CFG_ID.c_msgCode;
const LONGEST_NAME = 7;
/** The server's state of an invitation. */
const CHECKED: Readonly<Record<number, LetterState>> = { 1: 'agreed', 2: 'refused', 3: 'expired' };

interface Params {
  showStatus?: string;
  relationType: Kind;
  isSelf: boolean;
  sendAccountId?: number | string;
  intimacyInviteRecordId: number | string;
  userInfo: RecordOf<'IAccountInfo'>;
}

/** The state of the invitation, which the other user may change meanwhile. */
function useLetter({ showStatus, intimacyInviteRecordId: relationInviteId }: Params) {
  const [state, setState] = useState(() => stateOf(showStatus));
  const check = useCallback(() => {
    const take = (result: unknown) => {
      const known = CHECKED[Number(result)];
      if (known) setState(known);
    };
    G.intimacyRelationMgr.checkIntimacyRelationInvite({ relationInviteId }, take, ke.quietly);
  }, [relationInviteId]);
  useEffect(check, [check]);
  useHear({ UPDATE_INIMACY_RELATION: check });
  return { state, setState, check };
}

const DEDICATIONS = {
  1: 'intimacy_copywriting_advanced',
  2: 'intimacy_copywriting_advanced_3',
  3: 'intimacy_copywriting_advanced_1',
  4: 'intimacy_copywriting_advanced_2',
} as const;

const coloursOf = (kind: Kind) => INTIMACY_RESOURCE_DICT[kind] ?? INTIMACY_RESOURCE_DICT[1];

interface AnswersProps {
  letter: Params;
  /** The sender. */
  accountId: number | string;
  onAnswered: (state: LetterState) => void;
  /** Called on failure: the invitation may have expired while it was open. */
  onFailed: () => void;
}
/** The buttons for the receiver. */
function Answers({ letter, accountId, onAnswered, onFailed }: AnswersProps): ReactNode {
  const { relationType, intimacyInviteRecordId: inviteRecordId } = letter;
  const [isAnswering, setAnswering] = useState(false);
  const [isBlocked, setBlocked] = useState(false);
  useEffect(() => {
    G.APIClient.getShieldInfo(accountId).then(({ shieldStatus }) => setBlocked(isShielded(shieldStatus)), ke.quietly);
  }, [accountId]);
  const { LANG } = G;
  const answer = (type: typeof AGREE | typeof REFUSE) => () => {
    if (isBlocked) return void ke.MSG.show(LANG.chat_shield);
    const answered = () => {
      setAnswering(false);
      onAnswered(type === AGREE ? 'agreed' : 'refused');
      if (type === AGREE) ke.send('UPDATE_INIMACY_RELATION', { accountId });
      const words = type === AGREE ? LANG.intimacy_invitation_would_like : LANG.intimacy_invitation_so_sorry;
      push(accountId, ke.STR.placeholder(words, { relation: nameOfKind(relationType) }));
      ke.send('ONFRESH_SEND_CHAT_MSG');
      ke.send('UPDATE_INTIMACY_GUIDE_TYPE');
    };
    const failed = (error: ke.NetError) => {
      setAnswering(false);
      onFailed();
      if (Number(error.code) !== NO_SLOT) return;
      // If no more are sold, the purchase says so.
      ke.quietly(error);
      offerOwnSeat(answer(AGREE));
    };
    setAnswering(true);
    const reply = { type, inviteRecordId, buildRelationPosition: FROM_LETTER };
    G.intimacyRelationMgr.establishIntimacyRelation(reply, answered, failed);
  };
  return (
    <View style={BUTTONS}>
      <ButtonShell disabled={isAnswering} style={[BUTTON, { backgroundColor: PALE_BLUE }]} onPress={answer(REFUSE)}>
        <Text style={{ fontSize: du(30), color: GREY_550 }}>{LANG.intimacy_sorry}</Text>
      </ButtonShell>
      <Button
        title={LANG.intimacy_would_like}
        colors={coloursOf(relationType).TASK_GO_FINISH_COLORS}
        disabled={isAnswering}
        style={BUTTON}
        onPress={answer(AGREE)}
      />
    </View>
  );
}

async function enterSpace(other: AccountInfoCtrl): Promise<void> {
  const intimacyInfo = await getIntimacyRelationInfoWith(other.data.accountId ?? '', ke.waitToSee);
  if (!intimacyInfo.intimacyType) return void ke.MSG.show(INTIMACY_LIFTED_NO_SPACE);
  const position = IntimacyRelationPopupLocation.Other;
  await showIntimacyRelation({ intimacyInfo, position, otherAccountInfoCtrl: other });
}

/** An invitation to a relation: the receiver answers it here, the sender sees the answer. */
export default function LetterPage({ route: { params } }: ScreenProps<Params>): ReactNode {
  // The page of another invitation may still be open, and is used again.
  return <Letter key={params.intimacyInviteRecordId} letter={params} />;
}
function Letter({ letter }: { letter: Params }): ReactNode {
  const { relationType, isSelf } = letter;
  const [other] = useState(() => {
    const user = new G.AccountInfoCtrl();
    user.setData({ ...letter.userInfo });
    return user;
  });
  const { state, setState, check } = useLetter(letter);

  const { LANG } = G;
  const { placeholder } = ke.STR;
  const relation = nameOfKind(relationType);
  const colours = coloursOf(relationType);
  const hasEnded = isOver(state);
  const kept = hasEnded ? 'intimacy_letter' : `intimacy_${lookOf(relationType)}_letter`;
  const ink = hasEnded ? { color: GREY_550 } : colours.INTIMACY_RELATION_STATUS_INFO_TEXT;
  const title = (text: string) => <Text style={[TITLE, ink]}>{text}</Text>;
  const line = (text: string) => <Text style={LINE}>{text}</Text>;
  const user_name = shortenText(G.tryGetNickName(other.data) ?? '', LONGEST_NAME);
  const bodies: Readonly<Record<LetterState, () => ReactNode>> = {
    waiting: () => (
      <>
        {title(placeholder(LANG.intimacy_want_we_become_relation, { relation }))}
        {line(LANG.intimacy_together_record_everyday)}
        {isSelf ? (
          <View style={{ gap: du(6), marginTop: du(30) }}>
            <Text style={[LINE, ink, { fontWeight: '600' }]}>{LANG.intimacy_wait_response}</Text>
            {line(placeholder(LANG.intimacy_wait_response_1, { num: ANSWER_DAYS }))}
            {line(LANG.intimacy_wait_response_2)}
          </View>
        ) : (
          <Answers letter={letter} accountId={other.data.accountId ?? ''} onAnswered={setState} onFailed={check} />
        )}
      </>
    ),
    agreed: () => (
      <>
        {title(placeholder(LANG.intimacy__user_become_relation_3, { user_name, relation }))}
        {line(`[${LANG[DEDICATIONS[relationType] ?? DEDICATIONS[1]]}]`)}
        <Button
          title={placeholder(LANG.intimacy_enter_realation_space, { relation })}
          colors={colours.TASK_GO_FINISH_COLORS}
          style={{ height: du(88), width: du(420), marginTop: du(40) }}
          onPress={() => enterSpace(other)}
        />
      </>
    ),
    refused: () => (
      <>
        {title(LANG.intimacy_so_sorry)}
        {line(placeholder(LANG.intimacy_no_relation, { relation }))}
        {line(LANG.intimacy_meet_more_people)}
      </>
    ),
    expired: () => title(LANG.intimacy_fail),
    unknown: () => title(LANG.intimacy_fail),
  };
  const foot =
    (hasEnded && isSelf && LANG.intimacy_spend_diamond_return) ||
    (state === 'waiting' && !isSelf && placeholder(LANG.intimacy_seven_no_operate_fail, { num: ANSWER_DAYS }));
  return (
    <View style={{ flex: 1 }}>
      <Image source={`${kept}_bg`} resizeMode="cover" style={covering} />
      <SlotHeader bgColor="transparent" darkTheme />
      <View style={{ flex: 1, ...centred }}>
        <ImageBackground source={kept} resizeMode="stretch" style={PAPER}>
          <View style={{ marginTop: -du(70) }}>
            <Couple other={other} size={140} ring={hasEnded ? undefined : colours.AVATAR_CIRCLE_STYLE} />
          </View>
          <View style={BODY}>{bodies[state]()}</View>
          <Image source={sealOf(state, relationType)} resizeMode="contain" style={SEAL} />
        </ImageBackground>
      </View>
      <Text style={FOOT}>{foot || ' '}</Text>
    </View>
  );
}

const PAPER = { width: du(670), height: du(860), alignItems: 'center' } as const;
const BODY = {
  flex: 1,
  ...centred,
  gap: du(14),
  paddingHorizontal: du(80),
} as const;
const TITLE = { fontSize: du(40), lineHeight: du(54), fontWeight: '700', textAlign: 'center' } as const;
const LINE = { fontSize: du(28), lineHeight: du(40), color: GREY_550, textAlign: 'center' } as const;
const BUTTONS = { flexDirection: 'row', gap: du(28), marginTop: du(44) } as const;
const BUTTON = {
  width: du(220),
  height: du(88),
  borderRadius: du(44),
  ...centred,
} as const;
const SEAL = { width: du(148), height: du(148), marginBottom: du(96) };
const FOOT = {
  marginBottom: du(48) + getBottomSpace(),
  paddingHorizontal: du(60),
  fontSize: du(24),
  color: GREY_550,
  textAlign: 'center',
} as const;
