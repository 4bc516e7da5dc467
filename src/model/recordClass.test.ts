import { expect, it } from 'vitest';
import { ke } from '../framework';
import { recordCtrl, recordEmitter } from './recordClass';

it.each([
  ['a controller', new (recordCtrl('ICircleList'))()],
  ['a row of a list', new (recordEmitter('ICircleList'))()],
])('an older answer changes in %s only what a newer one has not said', (_kind, circle) => {
  ke.applyVersion(2, () => circle.setData({ fansCount: 2 }));
  ke.applyVersion(1, () => circle.setData({ fansCount: 1, postCount: 7 }));
  expect(circle.data).toMatchObject({ fansCount: 2, postCount: 7 });
});

it('a late answer keeps what the user has changed since its question, but not what the server had said before it', () => {
  const circle = new (recordEmitter('ICircleList'))();
  const question = ke.noteQuestion();
  ke.applyVersion(3, () => circle.setData({ fansCount: 3 }));
  circle.setData({ postCount: 8 });
  ke.applyVersion(4, () => circle.setData({ fansCount: 4, postCount: 7 }), question);
  expect(circle.data).toMatchObject({ fansCount: 4, postCount: 8 });
});
