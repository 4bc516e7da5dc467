import { createDecipheriv } from 'node:crypto';
import { CFG_ID } from '../../src/data/messages';
import { ACCOUNT } from '../../src/data/requests/accounts';
import { LOCAL_KEYS } from '../../src/host/browser/keys';
import { ownRecord } from '../community/accountRecords';
import type { Account, World } from '../community/world';
import { Refusal, type Router } from '../router';

const {
  ID_CARDS_ERROR: NO_SUCH_CARD,
  IDCARD_IS_BOUND: OF_ANOTHER_ACCOUNT,
  CERTIFICATION_UPPER_LIMIT: TOO_MANY_CHECKS,
  REALNAME_AUTHENTICATION_FAILED: NOT_CHECKED,
} = CFG_ID.c_msgCode;
/** Face checks of a user each day: the community pays for every one. */
const MOST_CHECKS = 5;
/** The verification status in the account's record. */
const STATE = { checked: '1', owesFace: '2' } as const;
const PASSED = 1;
const FAILED = 2;
const NO_LIKENESS = 2;

interface Card {
  realName?: string;
  credentialsNumber?: string;
}
/** Some numbers end with an X, which people also type small. */
const printed = (number = ''): string => number.toUpperCase();
const keyOf = (name = '', number = ''): string => `${printed(number)} ${name}`;

/** Names and card numbers are sent encrypted. */
function opened(info = ''): Card {
  try {
    const cipher = createDecipheriv('aes-192-ecb', LOCAL_KEYS.imPayloadKey, null);
    return JSON.parse(cipher.update(info, 'base64', 'utf8') + cipher.final('utf8')) as Card;
  } catch {
    throw new Refusal(NO_SUCH_CARD);
  }
}

/** A card can belong to only one account, and is free again once that is deleted for good. */
function checkCard({ credentialsNumber }: Card, me: Account, world: World): void {
  const number = printed(credentialsNumber);
  const owner = world.findWho(({ id, card }) => id !== me.id && !!card && printed(card.credentialsNumber) === number);
  if (owner) throw new Refusal(OF_ANOTHER_ACCOUNT);
}
/** The number stays as typed: to unlink their payout account, users have to type the same again. */
function keep(me: Account, { realName = '', credentialsNumber = '' }: Card, isRealName: string) {
  me.card = { realName, credentialsNumber, isRealName };
  return { accTot: { data: ownRecord(me) } };
}

/** Verification of the users' real identities. */
export function identity(router: Router): void {
  /** Cards whose owners have passed the face check; each is valid for one account. */
  const shown = router.remember('shown cards', new Set<string>());

  router.reads.open('sdk', '/game/faceVerificationInit', ({ body }) => ({
    data: { businessID: `face-${body.certNo}` },
  }));
  /** The face check is simulated: the phone's plugin answers "passed", or "failed" with a reason. */
  router.open('sdk', '/game/faceVerificationQuery', ({ body }) => {
    const { certName, certNo, certifyId = '' } = body;
    if (certifyId !== 'passed') {
      const reason = Number(certifyId.replace('failed-', '')) || NO_LIKENESS;
      return { data: { recognitionStatus: FAILED, reason } };
    }
    shown.add(keyOf(certName, certNo));
    return { data: { recognitionStatus: PASSED } };
  });

  /** The payment platform accepts every user who has logged in on its page. */
  router.reads.open('sdk', '/game/thirdPartyAccountPreVerify', () => ({
    data: { verifyId: 'verify-1', appId: 'local-pay' },
  }));
  router.reads.open('sdk', '/game/thirdPartyAccountVerify', ({ body }) => ({
    data: { accVerifyStatus: body.code === 'passed' ? PASSED : FAILED, thirdPartyUid: `pay-${body.logonId}` },
  }));

  router.reads.on(ACCOUNT.checkUserRealName, ({ world, me, body }) => {
    checkCard(body, me, world);
    return {};
  });
  router.on(ACCOUNT.setUserRealName, ({ world, me, body }) => {
    checkCard(body, me, world);
    if (!shown.delete(keyOf(body.realName, body.credentialsNumber))) throw new Refusal(NOT_CHECKED);
    return keep(me, body, STATE.checked);
  });
  /** Games need only the name; the face is checked elsewhere, and a card whose owner has shown theirs stays. */
  router.on(ACCOUNT.userRealNameAuthentication, ({ world, me, body }) => {
    if (me.card?.isRealName === STATE.checked) return { accTot: { data: ownRecord(me) } };
    const card = opened(body.info);
    checkCard(card, me, world);
    return keep(me, card, STATE.owesFace);
  });
  router.on(ACCOUNT.incrementUserRealNameTimesToday, ({ world: { faceChecks }, me }) => {
    if (faceChecks.count(me.id, 'check') >= MOST_CHECKS) throw new Refusal(TOO_MANY_CHECKS);
    faceChecks.add(me.id, 'check');
    return {};
  });
}
