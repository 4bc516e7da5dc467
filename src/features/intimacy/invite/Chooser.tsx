import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { type Drawer, Image, LinearGradient, Text, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { tellFailure } from '../../../model/failures';
import { CBtnShell, transformSize as du, getBottomSpace } from '../../../ui';
import { DUSK, FAINT, MIST, MUTED, PALE, SLATE } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { Couple } from '../Couple';
import { COUPLE, type Kind, MIN_FREE_CONFIRM_INTIMACY_EXP, nameOfKind, type SendPosition } from '../pair/kinds';
import { getIntimacyRelationInfoWith, type Seats } from '../pair/records';
import { useClosing } from '../useClosing';
import { CDlgIntimacyRelationInvite } from './InviteDialog';
import { isFree, isFull } from './send';

const LONGEST_NAME = 7;
const OPENING_MS = 200;

interface Card {
  kind: Kind;
  icon: string;
  ground: readonly [string, string];
  button: readonly [string, string];
}
const CARDS: readonly Card[] = [
  { kind: '1', icon: 'intimacy_cp_invite', ground: ['#FFE3EF', '#FFF4F8'], button: ['#FF8FC0', '#FF67A8'] },
  { kind: '3', icon: 'intimacy_invite_brother', ground: ['#DFEBFF', '#F3F8FF'], button: ['#85B6FF', '#6398FF'] },
  { kind: '4', icon: 'intimacy_invite_bestie', ground: ['#FFE8DA', '#FFF6F0'], button: ['#FFB38A', '#FF8F66'] },
  { kind: '2', icon: 'intimacy_invite_confidant', ground: ['#E9E4FF', '#F7F5FF'], button: ['#B3A6FF', '#8E8BF2'] },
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

/** What keeps the user from a kind of relation, or how many of it they have. */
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
  useClosing(() => drawer.close(), ['INTIMACY_INVITE_SUCCESS']);
  const { LANG } = G;
  const { placeholder } = ke.STR;
  const choose = async (type: Kind): Promise<void> => {
    const pair = await getIntimacyRelationInfoWith(Number(other.data.accountId), tellFailure);
    CDlgIntimacyRelationInvite.show({
      ...{ type, otherAccountInfoCtrl: other, otherAccountId: other.data.accountId },
      ...{ mySeatsFull: isFull(own), otherSeatsFull: isFull(theirs), canInviteForFree: isFree(pair) },
      ...{ intimacyInviteSendPosition: props.intimacyInviteSendPosition, onInviteSuccess: props.onInviteSuccess },
    });
  };
  const user_name = G.shortenText(G.tryGetNickName(other.data) ?? '', LONGEST_NAME);
  const free = placeholder(LANG.intimacy_choose_1, { num: MIN_FREE_CONFIRM_INTIMACY_EXP });
  return (
    <View role="dialog" aria-label={LANG.intimacy_invite_establish_1} style={SHEET}>
      <Image source="intimacy_invite_bg" resizeMode="stretch" style={GROUND} />
      <View style={HEAD}>
        <View style={{ flex: 1 }}>
          <Text numberOfLines={1} style={TITLE}>
            {placeholder(LANG.intimacy_invite_establish, { user_name })}
          </Text>
          <Text style={TITLE}>{LANG.intimacy_invite_establish_1}</Text>
        </View>
        <Couple other={other} size={104} />
      </View>
      <Text style={HINT}>
        <Text style={{ fontSize: du(28), fontWeight: '600', color: SLATE }}>{LANG.intimacy_choose}</Text>
        {` (${free})`}
      </Text>
      {CARDS.map(({ kind, icon, ground, button }) => {
        const { text, isClosed } = noteOn(kind, own, theirs);
        return (
          <LinearGradient key={kind} angle={90} colors={ground} style={CARD}>
            <Image source={icon} resizeMode="contain" style={{ width: du(88), height: du(88) }} />
            <View style={{ flex: 1, gap: du(6) }}>
              <Text style={{ fontSize: du(30), fontWeight: '700', color: DUSK }}>{nameOfKind(kind)}</Text>
              <Text style={{ fontSize: du(22), color: FAINT }}>{text}</Text>
            </View>
            <CBtnShell
              aria-label={`${LANG.intimacy_invite_close_friends_1} ${nameOfKind(kind)}`}
              aria-disabled={isClosed}
              activeOpacity={isClosed ? 1 : undefined}
              onPress={() => void (isClosed || choose(kind))}
            >
              <LinearGradient angle={90} colors={isClosed ? CLOSED : button} style={BUTTON}>
                <Text style={{ fontSize: du(26), fontWeight: '600', color: isClosed ? PALE : '#FFF' }}>
                  {LANG.intimacy_invite_close_friends_1}
                </Text>
              </LinearGradient>
            </CBtnShell>
          </LinearGradient>
        );
      })}
    </View>
  );
}
const CLOSED = [MIST, MIST] as const;

/** What the user would like to become to somebody. */
export const CDraIntimacyChooseRelation = Object.assign(Chooser, {
  show: (props: ChooserProps): Drawer => openDrawer(Chooser, props, { aniDuration: OPENING_MS }),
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
const TITLE = { fontSize: du(38), lineHeight: du(52), fontWeight: '700', color: DUSK } as const;
const HINT = { fontSize: du(24), color: MUTED, marginTop: du(4) };
const CARD = {
  ...row,
  gap: du(20),
  minHeight: du(136),
  paddingHorizontal: du(24),
  borderRadius: du(28),
} as const;
const BUTTON = {
  minWidth: du(132),
  height: du(60),
  paddingHorizontal: du(24),
  borderRadius: du(30),
  ...centred,
} as const;
