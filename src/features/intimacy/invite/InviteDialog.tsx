import { type ReactNode, useState } from 'react';
import { INVITE_CARD_PRICE, MIN_FREE_CONFIRM_INTIMACY_EXP, UNLOCK_SEAT_PRICE } from '../../../data/config/intimacy';
import { G, ke } from '../../../framework';
import { type Dlg, Image, Text, useHear, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { Button, ButtonShell, du, Icon } from '../../../ui';
import { GREY_550, GREY_700, GREY_850, PALE_BLUE, PINK_TEXT } from '../../../ui/colours';
import { DarkBars } from '../../../ui/device/DarkPage';
import { centred, row } from '../../../ui/layout';
import { openDialog } from '../../../ui/panels';
import type { Kind, SendPosition } from '../pair/kinds';
import { sendInvitation } from './send';

const ANSWER_DAYS = 7;
const DIAMOND = 'dy/item/00004.png';
const SHADE = 'rgba(0,0,0,0.46)';

interface InviteProps {
  otherAccountId?: number | string;
  type: Kind;
  mySeatsFull: boolean;
  otherSeatsFull: boolean;
  canInviteForFree: boolean;
  intimacyInviteSendPosition: SendPosition;
  otherAccountInfoCtrl: AccountInfoCtrl;
  onInviteSuccess?: () => void;
}

/** The price of the invitation and, if one of the users has no free slot, of another slot. */
function InviteDialog({ panel, ...props }: InviteProps & { panel: Dlg }): ReactNode {
  const { type, otherSeatsFull, canInviteForFree, otherAccountInfoCtrl: other } = props;
  const [mySeatsFull, setMySeatsFull] = useState(props.mySeatsFull);
  const [unlocks, setUnlocks] = useState(true);
  useHear({ LOGIN_EXPIRE: () => panel.close() });
  const { LANG } = G;
  const { placeholder } = ke.STR;
  const needsSeat = mySeatsFull || otherSeatsFull;
  const points = { num: MIN_FREE_CONFIRM_INTIMACY_EXP };
  const seat = mySeatsFull ? LANG.intimacy_invite_7 : LANG.intimacy_other_side_full_use_diamond_unlock;
  const refund = { time_num: ANSWER_DAYS, num: INVITE_CARD_PRICE + (otherSeatsFull ? UNLOCK_SEAT_PRICE : 0) };

  const send = (): void => {
    const letter = { type, other, canInviteForFree, mySeatsFull, otherSeatsFull };
    const onSeat = () => setMySeatsFull(false);
    sendInvitation({ ...letter, onSeat, position: props.intimacyInviteSendPosition }, (isSent, isOutdated) => {
      if (isSent || isOutdated) panel.close();
      if (isSent) props.onInviteSuccess?.();
    });
  };
  return (
    <View role="dialog" aria-label={LANG.intimacy_invite} style={CARD}>
      <Text style={{ fontSize: du(36), fontWeight: '700', color: GREY_850 }}>{LANG.intimacy_invite}</Text>
      <Image source="intimacy_sincere_letter" resizeMode="contain" style={{ width: du(240), height: du(240) }} />
      <View style={PRICE}>
        <Text style={{ flex: 1, fontSize: du(30), fontWeight: '600', color: GREY_700 }}>{LANG.intimacy_invite_2}</Text>
        {!canInviteForFree && <Image source={DIAMOND} style={{ width: du(36), height: du(36) }} />}
        <Text style={{ fontSize: du(32), fontWeight: '700', color: PINK_TEXT }}>
          {canInviteForFree ? LANG.intimacy_invite_9 : INVITE_CARD_PRICE}
        </Text>
      </View>
      <Text style={LINE}>
        {placeholder(canInviteForFree ? LANG.intimacy_invite_6 : LANG.intimacy_invite_1, points)}
      </Text>
      {!canInviteForFree && !mySeatsFull && <Text style={LINE}>{placeholder(LANG.intimacy_invite_3, refund)}</Text>}
      {needsSeat && (
        <ButtonShell role="checkbox" aria-checked={unlocks} style={SEAT} onPress={() => setUnlocks(!unlocks)}>
          <Icon source={unlocks ? 'img_icon_choose' : 'img_icon_unchoose'} size={du(36)} />
          <Text style={[LINE, { flex: 1, textAlign: 'left', color: GREY_700 }]}>
            {placeholder(seat, { num: UNLOCK_SEAT_PRICE })}
          </Text>
        </ButtonShell>
      )}
      <View style={BUTTONS}>
        <ButtonShell style={[BUTTON, { backgroundColor: PALE_BLUE }]} onPress={() => panel.close()}>
          <Text style={{ fontSize: du(30), color: GREY_550 }}>{LANG.intimacy_invite_5}</Text>
        </ButtonShell>
        <Button title={LANG.intimacy_invite_4} disabled={needsSeat && !unlocks} style={BUTTON} onPress={send} />
      </View>
    </View>
  );
}

export const RelationInvitation = Object.assign(InviteDialog, {
  show: (props: InviteProps): Dlg =>
    openDialog(InviteDialog, props, { bgColor: SHADE, Before: DarkBars, isOnce: true }),
});

const CARD = {
  width: du(630),
  padding: du(36),
  alignItems: 'center',
  gap: du(16),
  borderRadius: du(40),
  backgroundColor: '#FFF',
} as const;
const PRICE = {
  ...row,
  gap: du(10),
  width: '100%',
  height: du(88),
  paddingHorizontal: du(28),
  borderRadius: du(24),
  backgroundColor: '#FFF1F7',
} as const;
const LINE = { fontSize: du(24), lineHeight: du(34), color: GREY_550, textAlign: 'center' } as const;
const SEAT = { ...row, gap: du(14), width: '100%' } as const;
const BUTTONS = { flexDirection: 'row', gap: du(24), width: '100%', marginTop: du(12) } as const;
const BUTTON = {
  flex: 1,
  height: du(84),
  borderRadius: du(42),
  ...centred,
} as const;
