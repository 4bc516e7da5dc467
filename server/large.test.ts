/*
 * Runs the world's comments and name changes with sizes that small tests would miss: more than a
 * hundred thousand comments, and hundreds of accounts. Each test builds its own world.
 */
import { expect, it } from 'vitest';
import { World } from './community/world';

it('counts and deletes comments, however many there are', () => {
  const world = new World();
  const { guide, posts } = world;
  const { comments } = posts;
  const [post, other] = [posts.add(guide, {}), posts.add(guide, {})];
  const add = (content: string, postId = post.id) => comments.add(guide, { postId, content });
  const texts = () => comments.on(post.id).map(({ content }) => content);
  const [first] = [add('one'), add('two')];
  // More than a function takes as arguments.
  const more = { ...first, postId: other.id };
  // The same object goes straight into the list without passing through add. It belongs to the
  // other post, so on must leave it out of the texts.
  for (let count = 0; count < 150_000; count++) comments.all.push(more);
  expect(texts()).toEqual(['one', 'two']);
  comments.delete(first.id, guide);
  add('three');
  expect(texts()).toEqual(['two', 'three']);
});

// A Set keeps the order of insertion, so the last check also requires that the caller was
// announced before somebody, who must follow within five further calls.
it('tells others of a new name sooner or later, also of somebody who is offline among hundreds', () => {
  const world = new World();
  const all = Array.from({ length: 400 }, () => world.createAccount({ nickname: 'before' }));
  world.changes.look();
  const heard = new Set<unknown>();
  world.notes.onTell((_to, { code, data }) => code === 'G_CHANGE_NICKNAME' && heard.add(Object(data).accountId));
  const [somebody, caller] = [all[200], all[300]];
  for (const account of [somebody, caller]) if (account) account.nickname = 'after';
  world.changes.lookAfter(caller);
  expect([...heard]).toEqual([caller?.id]);
  for (let request = 0; request < 5; request++) world.changes.lookAfter();
  expect([...heard]).toEqual([caller?.id, somebody?.id]);
});
