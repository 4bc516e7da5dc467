import type { Account } from '../../server/community/world';
import { INTERACTION } from '../../src/data/config/notices';
import type { Try } from './Strangers';

/** What people could do to somebody who has blocked them. */
export const WHEN_BLOCKED: Readonly<Record<string, Try>> = {
  'write to somebody who has blocked them, by notices, comments and gifts': async ({ ask, person, world }) => {
    const [anna, friend, mallory] = [person('Anna'), person('Fay'), person('I know where you live')];
    for (const one of [friend, mallory]) one.wallet.gold = 500;
    const { id: postId } = world.posts.publish(anna, { content: 'Good morning' });
    world.talks.shield(anna.id, mallory.id, false, true);
    const approach = async (who: Account) => {
      world.rankings.cheer(who, anna.id, 0);
      world.posts.publish(who, { content: 'Hello' }, [{ accountId: anna.id }]);
      const said = { postId, id: postId, type: 1, content: 'Hello' };
      const gift = { target: anna.id, tipGiftId: 10001, tipNumber: 1 };
      return [
        await ask(who, '/community/post/create/post/comment/common/v2', said),
        await ask(who, '/community/mall/tip/save/v2', { ...gift, postId }),
        await ask(who, '/community/mall/tip/save/v2', { ...gift, roleId: 999 }),
      ].map(({ status }) => status === 1);
    };
    const heard = () => world.notes.of(anna, 'sys').length + world.notes.of(anna, 'interaction').length;
    const tries = await approach(mallory);
    const isHeard = heard() > 0;
    const [isCommented, isGiven] = await approach(friend);
    const isNamed = world.notes.of(anna, 'interaction').some(({ status }) => status === INTERACTION.mention);
    return tries.includes(true) || isHeard || !isCommented || !isGiven || !isNamed;
  },
  'follow what somebody does who has blocked them': async ({ ask, person, world }) => {
    const words = 'Only for friends';
    const [anna, friend, mallory] = [person('Anna', { signature: words }), person('Fay'), person('Mallory')];
    const { id: postId } = world.posts.publish(anna, { content: words });
    const { id: elsewhere } = world.posts.publish(friend, { content: 'Hello' });
    world.posts.comments.publish(anna, { postId: elsewhere, content: 'Hello' });
    for (const one of [friend, mallory]) world.talks.write(anna, one, 'TEXT', 'Hello');
    world.talks.shield(anna.id, mallory.id, false, true);
    const told = new Map<number, string>();
    world.notes.onTell((to, notice) => told.set(to, `${told.get(to)}${JSON.stringify(notice)}`));
    world.changes.look();
    world.parties.open(anna, { name: words });
    world.changes.look();
    const learn = async (who: Account) => {
      const replies = [
        await ask(who, '/community/user/userInfo/get/common', { userId: anna.id }),
        await ask(who, '/community/user/userInfo/get', { userId: anna.id }),
        await ask(who, '/community/user/normalUserInfo/get', { vostaId: anna.id }),
        await ask(who, '/community/user/chat/info', { accountIds: [anna.id] }),
        await ask(who, '/community/user/userIm/imInfos'),
        await ask(who, '/community/post/detail', { postId }),
        await ask(who, '/community/post/history/list/commonNew', { accountId: anna.id }),
        await ask(who, '/community/post/comment/by/postId', { postId: elsewhere }),
        await ask(who, '/community/game/user/room/info/list', { accountIds: [anna.id] }),
      ].map((reply) => JSON.stringify(reply));
      return [...replies, told.get(who.id) ?? ''].map((text) => text.includes(words));
    };
    // The mere time of a notice tells when she comes and goes.
    const isTold = told.get(mallory.id)?.includes(`${anna.id}`);
    return isTold || (await learn(mallory)).includes(true) || (await learn(friend)).includes(false);
  },
};
