import { INVITE_CARD_PRICE, MIN_FREE_CONFIRM_INTIMACY_EXP, UNLOCK_SEAT_PRICE } from '../../../data/config/intimacy';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { ChatSource, IMChatType } from '../../../model/social/chatKinds';
import { isShielded } from '../../../model/social/shields';
import { canPayDiamonds } from '../../../ui/community/diamonds';
import { type Kind, nameOfKind, type SendPosition } from '../pair/kinds';
import { getIntimacyRelationInfoFromCache, type PairRecord, type Seats } from '../pair/records';

const OWN_SEAT = 2;
const THEIR_SEAT = 1;
const SENT = 4;
const TELL_MS = 100;
const { INTIMACY_SHIELD_UNCONFIRMED, INTIMACY_UNLOCK_CHUM_BIT } = CFG_ID.c_msgCode;
/** The price has changed since it was shown: the pair has lost points, or the other user has no free slot any more. */
const OUTDATED: readonly unknown[] = [CFG_ID.c_msgCode.INVITATION_FAILED, CFG_ID.c_msgCode.INTIMACY_CHUMMY_NO_UNLOCK_1];
const RECHARGE_PLACE = '11';

export const isFull = ({ intimacyRelationCount = 0, intimacyPlaceCount = 0 }: Seats): boolean =>
  intimacyRelationCount >= intimacyPlaceCount;
export const isFree = ({ intimacy = 0 }: PairRecord): boolean => intimacy >= MIN_FREE_CONFIRM_INTIMACY_EXP;

export const canPay = (diamonds: number): boolean => canPayDiamonds({ diamonds, place: RECHARGE_PLACE });

/** Buys another slot for the user. */
function unlockOwnSeat(done: () => void, onError?: ke.OnError): void {
  const unlocked = () => {
    G.biCommunity.event('unlock_buddy_slot', { unlock_type: OWN_SEAT });
    ke.send('CSecretFriends_request');
    done();
  };
  G.intimacyRelationMgr.addIntimacyPlace({ targetAccountId: Number(G.accCtrl.data.id) }, unlocked, onError);
}

/** Asks before buying another slot. */
export function offerOwnSeat(done = () => {}): void {
  ke.MSG.show(INTIMACY_UNLOCK_CHUM_BIT, { num: UNLOCK_SEAT_PRICE }, () => {
    if (canPay(UNLOCK_SEAT_PRICE)) ke.waitFor<void>(unlockOwnSeat, done);
  });
}

/** Users who were blocked by the other one can't send invitations, and are told why. */
export async function canInvite(accountId: number | string): Promise<boolean> {
  const asked = G.APIClient.getShieldInfo(accountId);
  const shield = await ke.whileWanted(asked).catch(() => undefined);
  if (!shield) return false;
  const isBlocked = isShielded(shield.shieldStatus);
  if (isBlocked) ke.MSG.show(INTIMACY_SHIELD_UNCONFIRMED);
  return !isBlocked;
}

export interface Letter {
  type: Kind;
  other: AccountInfoCtrl;
  canInviteForFree: boolean;
  mySeatsFull: boolean;
  otherSeatsFull: boolean;
  position: SendPosition;
  /** Called when the slot has been bought, even if the invitation fails. */
  onSeat: () => void;
}

/**
 * Buys whatever is missing, one after the other, and sends the invitation. Calls back with whether it was sent, or else has
 * to be opened anew to show the right price.
 */
export function sendInvitation(letter: Letter, end: (isSent: boolean, isOutdated?: boolean) => void): void {
  const { mySeatsFull, otherSeatsFull, canInviteForFree } = letter;
  const fail = ({ code }: ke.NetError) => end(false, OUTDATED.includes(Number(code)));
  // The other user's slot is paid together with the card.
  const price = (canInviteForFree ? 0 : INVITE_CARD_PRICE) + (otherSeatsFull ? UNLOCK_SEAT_PRICE : 0);
  const invite = () => {
    if (!canPay(price)) return end(false);
    const invitation = {
      targetAccountId: letter.other.data.accountId,
      isCostDiamondEstablishRelation: Number(!canInviteForFree),
      isCostDiamondUnlockTargetPlace: Number(otherSeatsFull),
      type: Number(letter.type),
    };
    const sent = () => {
      tell(letter);
      end(true);
    };
    ke.waitFor((...answered) => G.intimacyRelationMgr.addIntimacyRelation(invitation, ...answered), sent, fail);
  };
  if (mySeatsFull) {
    if (!canPay(UNLOCK_SEAT_PRICE)) return end(false);
    const unlocked = () => {
      letter.onSeat();
      invite();
    };
    ke.waitFor<void>(unlockOwnSeat, unlocked, fail);
  } else invite();
}

function tell({ other, type, otherSeatsFull, position }: Letter): void {
  const { accountId = '', uid = '' } = other.data;
  ke.setTimeout(() => {
    ke.send('ONFRESH_SEND_CHAT_MSG');
    ke.send('INTIMACY_INVITE_SUCCESS');
    ke.send('UPDATE_INTIMACY_GUIDE_TYPE');
  }, TELL_MS);
  const relation = nameOfKind(type);
  push(accountId, ke.STR.placeholder(G.LANG.intimacy_relation_can_invitation, { relation, relation_name: relation }));
  if (otherSeatsFull) G.biCommunity.event('unlock_buddy_slot', { unlock_type: THEIR_SEAT, unlocker_id: accountId });
  const { intimacyId: intimacy_id, relationId: relation_id } = getIntimacyRelationInfoFromCache(accountId);
  G.biCommunity.event('invitation_card', {
    invitation_card_state: SENT,
    build_relation_position: position,
    relation_type: type,
    intimacy_id,
    relation_id,
    intimacy_user_1: G.accCtrl.data.id,
    intimacy_user_2: accountId,
  });
  ke.send('TALK_BEGUN', { uid, accountId, chatType: IMChatType.Private, chatSource: ChatSource.Other });
}

/** Sends a push notification, in case the other user's app is in the background. */
export function push(accountId: number | string, message: string): void {
  const notice = { receiverAccountId: String(accountId), message, messageType: '', isHide: 0 };
  G.APIClient.pushMsg(notice).catch(ke.quietly);
}
