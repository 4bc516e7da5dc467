/*
 * Answers the requests about bonds between pairs of users: showing them, inviting into them,
 * agreeing, ending them, paying for more places and counting daily tasks. The state lives in
 * `world.bonds` and `world.invitations`; nothing is stored here. Handlers that change something do
 * so first and build the reply afterwards, so that the client sees the new state. Relations are
 * always sent in the shape that `list` builds, and `pair` adds the history of one bond to it.
 */
import { INTIMACY_TASKS } from '../../src/data/config/intimacy';
import { CFG_ID } from '../../src/data/messages';
import { INTIMACY_TASK, INTIMACY_TASK_LIST, INVITATIONS, RELATIONS } from '../../src/data/requests/intimacy';
import { ownRecord } from '../community/accountRecords';
import { type Bond, TOGETHER } from '../community/bonds';
import { walletTot } from '../community/wallet';
import type { Account, World } from '../community/world';
import type { Id } from '../ids';
import { type Call, type Reader, Refusal, type Router } from '../router';
import { pageOf } from './lists';

/** The types of an `info` request: one pair, or all relations of the other user. */
const ALL = 1;
const AGREES = 1;
const RESULTS = { waiting: 0, agreed: 1, refused: 2, expired: 3 } as const;
const PAGE = 10;

/**
 * An id that matches no account ends the request here with a refusal, so callers can use the
 * result unchecked. A missing id becomes NaN and takes the same path.
 */
const find = (world: World, id: unknown): Account => {
  const [account] = world.whoOf([Number(id)]);
  if (!account) throw new Refusal(CFG_ID.c_msgCode.USER_NOT_EXIST);
  return account;
};
/**
 * `owner` is the user whose side of each bond is described, while `me` is the reader for whom the
 * people are prepared; the two differ on another user's page. `mapIdList` is needed beside `map`
 * because an object puts keys that look like whole numbers in ascending order and would lose the
 * order of `bonds`.
 */
const list = ({ world, me }: Reader, owner: number, bonds: readonly Bond[], counted?: Bond[]) => {
  const relations = bonds.map((bond) => world.bonds.recordFor(bond, owner));
  const ids = relations.map(({ accountId }) => Number(accountId));
  // Ids without an account are dropped here, so `accountInfoMap` can have fewer entries than
  // `mapIdList`.
  const people = ids.flatMap((id) => world.accounts.get(id) ?? []);
  return {
    map: Object.fromEntries(relations.map((relation) => [relation.accountId, relation])),
    mapIdList: ids,
    relationCount: world.bonds.countsOf(owner, counted),
    accountInfoMap: world.people(people, me),
  };
};
/**
 * Also used as the last step of handlers that change a bond: it looks the bond up again, so it
 * must run after the change.
 */
const pair = (call: Call<{ targetAccountId?: Id }>) => {
  const { world, me, body } = call;
  const bond = world.bonds.of(me.id, find(world, body.targetAccountId).id);
  return { intimacyRelationList: { ...list(call, me.id, [bond]), list: world.bonds.historyOf(bond) } };
};
const wallet = (me: Account) => ({ walletTot: walletTot(me), accTot: { data: ownRecord(me) } });

/** Relations between users. */
export function intimacy(router: Router): void {
  const { on, reads } = router.community();

  reads(RELATIONS.refreshIntimacyRelationInfo, (call) => {
    const { world, me, body } = call;
    // Any other type, even a missing one, asks about the single pair of the reader and the target.
    if (Number(body.type) !== ALL) return pair(call);
    const owner = find(world, body.targetAccountId).id;
    // Tested on everybody in a bond, so one user who has blocked the reader is enough to hide it.
    const isHidden = (id: number) => world.talks.hasBlocked(id, me.id);
    // Whoever was blocked can still end the relation that they have with the owner.
    const shown = world.bonds
      .relationsOf(owner)
      .filter(({ people }) => people.includes(me.id) || !people.some(isHidden));
    // The visible bonds are passed a second time as those to count, so that the count belongs to
    // the same bonds as the list.
    return { intimacyRelationList: list(call, owner, shown, shown) };
  });
  reads(RELATIONS.getIntimacyRecordInfo, pair);
  reads(INVITATIONS.candidates, (call) => {
    const { world, me, body } = call;
    // Bonds with a type are relations already; those left are the ones for which an invitation
    // makes sense.
    const free = world.bonds.around(me.id).filter(({ type }) => !type);
    // These pages are counted from 0.
    const page = { ...call, body: { ...body, currentPage: Number(body.currentPage ?? 0) + 1 } };
    // A client page of 0 is cut as page 1, and 1 as page 2. `pageOf` receives a copy of the call,
    // so the original body stays as it was sent.
    return {
      intimacyRelationList: list(
        call,
        me.id,
        pageOf(page, free, (bond) => bond, PAGE),
      ),
    };
  });

  on(RELATIONS.addIntimacyRelation, (call) => {
    const { world, me, body } = call;
    const other = find(world, body.targetAccountId);
    world.invitations.send(me, other, Number(body.type), {
      card: !!body.isCostDiamondEstablishRelation,
      seat: !!body.isCostDiamondUnlockTargetPlace,
    });
    // Sending can cost diamonds, so the wallet is read only after it.
    return { ...pair(call), ...wallet(me) };
  });
  reads(INVITATIONS.check, ({ world, body }) => {
    const state = world.invitations.stateOf(String(body.relationInviteId));
    // An id without a known state is reported as waiting, the same as an invitation that nobody
    // has answered yet.
    return { dataInfoTot: { intimacyRelationInviteRecordResult: state ? RESULTS[state] : RESULTS.waiting } };
  });
  reads(INVITATIONS.isOpen, ({ world, me, body }) => ({
    intimacyRelationList: {
      isExistIntimacyRelationInvite: Number(!!world.invitations.between(me.id, Number(body.targetAccountId))),
    },
  }));
  reads(INVITATIONS.open, ({ world, me, body }) => {
    const asked = (body.accountIds ?? []).flatMap((id) => world.invitations.between(me.id, Number(id)) ?? []);
    // Keyed by the other user, whoever of the two sent the invitation: if 7 has asked 9, then 9
    // finds it under 7, and 7 finds it under 9.
    const entries = asked.map(({ id, from, to, type }) => [from === me ? to.id : from.id, { id, type }] as const);
    return { intimacyRelationList: { relationInviteRecordInfoMap: Object.fromEntries(entries) } };
  });
  on(RELATIONS.establishIntimacyRelation, ({ world, me, body }) => {
    // Any type other than 1, even a missing one, is passed on as a no.
    world.invitations.answer(me, String(body.inviteRecordId), Number(body.type) === AGREES);
    return {};
  });
  on(RELATIONS.deleteIntimacyRelation, (call) => {
    call.world.bonds.part(call.me, find(call.world, call.body.targetAccountId));
    return pair(call);
  });
  on(RELATIONS.addIntimacyPlace, (call) => {
    const { world, me, body } = call;
    // Without a target, the place is for the caller. With one, the reply shows the relations of
    // that owner but the wallet of the caller.
    const owner = find(world, body.targetAccountId ?? me.id);
    world.bonds.unlockSeat(me, owner);
    return { intimacyRelationList: list(call, owner.id, world.bonds.relationsOf(owner.id)), ...wallet(me) };
  });

  reads(INTIMACY_TASK_LIST, ({ world, me, body }) => {
    const bond = world.bonds.of(me.id, find(world, body.otherAccountId).id);
    return {
      intimacyDailyTaskList: {
        list: Object.entries(INTIMACY_TASKS.rows).map(([id, { completeCount }]) => ({
          id: Number(id),
          actNumber: world.bonds.timesToday(bond, Number(id)),
          // Tasks without a limit have no maximum.
          ...(Number(id) !== TOGETHER.gift && { maxNumber: completeCount }),
        })),
      },
    };
  });
  on(INTIMACY_TASK.sendMsgData, ({ world, me, body }) => {
    // `find` throws before anything is counted, so a message to an unknown user adds neither to
    // the bond nor to the daily task.
    world.bonds.wrote(me.id, find(world, body.otherAccountId).id);
    world.tasks.did(me.id, 'talk');
    return {};
  });
  on(INTIMACY_TASK.finishSendMsg, () => ({}));
  // The server counts the minutes in parties itself.
  on(INTIMACY_TASK.finishVoiceRoom, () => ({}));
  on(INTIMACY_TASK.finishPlayGame, ({ world, me, body }) => {
    const room = world.parties.withUser(me.id);
    // The host's phone reports for all players.
    const players = new Set([me.id, ...(body.accountIds ?? []).map(Number)]);
    // Only users with a seat in the reporter's room count, whatever ids the phone sends: a report
    // of 3, 5 and 9 with 3 and 5 seated counts 3 and 5. Without a room nobody is left. The set
    // keeps a reporter who is also in the sent list from counting twice.
    world.bonds.playedTogether([...players].filter((id) => room?.seats.includes(id)));
    return {};
  });
}
