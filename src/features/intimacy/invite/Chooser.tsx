import type { ReactNode } from 'react';
import { MIN_FREE_CONFIRM_INTIMACY_EXP } from '../../../data/config/intimacy';
import { G, ke } from '../../../framework';
import { type Drawer, Image, LinearGradient, Text, useHear, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { ButtonShell, du, getBottomSpace } from '../../../ui';
import { GREY_300, GREY_550, GREY_700, GREY_850, PALE_BLUE } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { shortenText } from '../../../ui/texts/shorten';
import { Couple } from '../Couple';
import { COUPLE, type Kind, nameOfKind, type SendPosition } from '../pair/kinds';
import { getIntimacyRelationInfoWith, getSeatsOfBoth, type Seats } from '../pair/records';
import { RelationInvitation } from './InviteDialog';
import { isFree, isFull } from './send';

const LONGEST_NAME = 7;
const OPENING_MS = 200;

interface Card {
  kind: Kind;
  icon: string;
  ground: readonly [string, string];
  /** The text colour on the white button. */
  colour: string;
}
/** The colour of each relation, deep enough for white words. */
const CARDS: readonly Card[] = [
  { kind: '1', icon: 'intimacy_cp_invite', ground: ['#E8589A', '#C92F78'], colour: '#C92F78' },
  { kind: '3', icon: 'intimacy_invite_brother', ground: ['#5C8DEB', '#3A63CC'], colour: '#3A63CC' },
  { kind: '4', icon: 'intimacy_invite_bestie', ground: ['#EE7A4C', '#C9472A'], colour: '#C9472A' },
  { kind: '2', icon: 'intimacy_invite_confidant', ground: ['#8C7CEC', '#6355CB'], colour: '#6355CB' },
];

export interface InvitationTo {
  otherAccountInfoCtrl: AccountInfoCtrl;
  intimacyInviteSendPosition: SendPosition;
  onInviteSuccess?: () => void;
}
interface ChooserProps extends InvitationTo {
  myIntimacySeatInfo: Seats;
  otherIntimacySeatInfo: Seats;
}
const countOf = ({ intimacyRelationCountByTypeMap: counts }: Seats, kind: Kind): number => Number(counts?.[kind] ?? 0);

/** Why a type of relation isn't available, or how many slots for it are used. */
function noteOn(kind: Kind, own: Seats, other: Seats): { text: string; isClosed: boolean } {
  const { LANG } = G;
  const count = countOf(own, kind);
  if (kind === COUPLE && count) return { text: LANG.intimacy_existed, isClosed: true };
  if (kind === COUPLE && countOf(other, kind)) return { text: LANG.intimacy_already_have_cp, isClosed: true };
  const text = count ? ke.STR.placeholder(LANG.intimacy_current_num, { num: count }) : LANG.intimacy_invite_me;
  return { text, isClosed: false };
}

function Chooser({ drawer, ...props }: ChooserProps & { drawer: Drawer }): ReactNode {
  const { otherAccountInfoCtrl: other, myIntimacySeatInfo: own, otherIntimacySeatInfo: theirs } = props;
  const close = (): void => drawer.close();
  useHear({ LOGIN_EXPIRE: close, INTIMACY_INVITE_SUCCESS: close });
  const { LANG } = G;
  const { placeholder } = ke.STR;
  const choose = async (type: Kind): Promise<void> => {
    const { accountId = '' } = other.data;
    // The last invitation may have bought a slot and failed: another one would be paid for nothing.
    const [pair, [ownSeats, theirSeats]] = await Promise.all([
      getIntimacyRelationInfoWith(accountId, ke.waitToSee),
      getSeatsOfBoth(accountId),
    ]);
    RelationInvitation.show({
      type,
      otherAccountInfoCtrl: other,
      otherAccountId: accountId,
      mySeatsFull: isFull(ownSeats),
      otherSeatsFull: isFull(theirSeats),
      canInviteForFree: isFree(pair),
      intimacyInviteSendPosition: props.intimacyInviteSendPosition,
      onInviteSuccess: props.onInviteSuccess,
    });
  };
  const user_name = shortenText(G.tryGetNickName(other.data) ?? '', LONGEST_NAME);
  const title = [placeholder(LANG.intimacy_invite_establish, { user_name }), LANG.intimacy_invite_establish_1];
  const free = placeholder(LANG.intimacy_choose_1, { num: MIN_FREE_CONFIRM_INTIMACY_EXP });
  return (
    <View role="dialog" aria-label={title.join(' ')} style={SHEET}>
      <Image source="intimacy_invite_bg" resizeMode="stretch" style={GROUND} />
      <View style={HEAD}>
        <View style={{ flex: 1 }}>
          <Text numberOfLines={1} style={TITLE}>
            {title[0]}
          </Text>
          <Text style={TITLE}>{title[1]}</Text>
        </View>
        <Couple other={other} size={104} />
      </View>
      <View style={{ marginBottom: du(52) }}>
        <Text style={{ fontSize: du(28), lineHeight: du(38), fontWeight: '600', color: GREY_700 }}>
          {LANG.intimacy_choose}
        </Text>
        <Text style={{ fontSize: du(24), lineHeight: du(32), color: GREY_550 }}>{`(${free})`}</Text>
      </View>
      <View style={LIST}>
        {CARDS.map(({ kind, icon, ground, colour }) => {
          const { text, isClosed } = noteOn(kind, own, theirs);
          return (
            <LinearGradient key={kind} angle={160} colors={ground} style={CARD}>
              <Image source={icon} resizeMode="contain" style={ICON} />
              <Text numberOfLines={1} adjustsFontSizeToFit style={NAME}>
                {nameOfKind(kind)}
              </Text>
              <Text
                numberOfLines={3}
                style={{ fontSize: du(24), lineHeight: du(30), color: '#FFF', textAlign: 'center' }}
              >
                {text}
              </Text>
              <ButtonShell
                aria-label={`${LANG.intimacy_invite_close_friends_1} ${nameOfKind(kind)}`}
                aria-disabled={isClosed}
                activeOpacity={isClosed ? 1 : undefined}
                style={[BUTTON, isClosed && { backgroundColor: PALE_BLUE }]}
                onPress={() => {
                  if (!isClosed) choose(kind);
                }}
              >
                <Text style={{ fontSize: du(26), fontWeight: '600', color: isClosed ? GREY_300 : colour }}>
                  {LANG.intimacy_invite_close_friends_1}
                </Text>
              </ButtonShell>
            </LinearGradient>
          );
        })}
      </View>
    </View>
  );
}

/** Selects the type of relation for an invitation. */
export const RelationChooser = Object.assign(Chooser, {
  show: (props: ChooserProps): Drawer => openDrawer(Chooser, props, { aniDuration: OPENING_MS, isOnce: true }),
});

const SHEET = {
  gap: du(20),
  padding: du(32),
  paddingTop: du(44),
  paddingBottom: du(40) + getBottomSpace(),
  borderTopLeftRadius: du(44),
  borderTopRightRadius: du(44),
  backgroundColor: '#FFF',
  overflow: 'hidden',
} as const;
const GROUND = { position: 'absolute', top: 0, left: 0, right: 0, height: du(500) } as const;
const HEAD = { ...row, gap: du(20) } as const;
const TITLE = { fontSize: du(38), lineHeight: du(52), fontWeight: '700', color: GREY_850 } as const;
const LIST = { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: du(72) } as const;
const CARD = {
  alignItems: 'center',
  gap: du(8),
  width: du(331),
  height: du(340),
  paddingTop: du(90),
  paddingBottom: du(28),
  paddingHorizontal: du(20),
  borderRadius: du(32),
} as const;
/** Extends beyond the edge of its card. */
const ICON = { position: 'absolute', top: -du(56), width: du(140), height: du(140) } as const;
const NAME = { fontSize: du(44), lineHeight: du(60), fontWeight: '700', color: '#FFF' } as const;
const BUTTON = {
  ...centred,
  minWidth: du(150),
  height: du(52),
  marginTop: 'auto',
  paddingHorizontal: du(24),
  borderRadius: du(26),
  backgroundColor: '#FFF',
} as const;
