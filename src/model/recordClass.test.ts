import { expect, it } from 'vitest';
import { ke } from '../framework';
import { recordCtrl } from './recordClass';

it('an older answer changes only what a newer one has not said', () => {
  const Circle = recordCtrl('ICircleList');
  const circle = new Circle();
  ke.applyVersion(2, () => circle.setData({ fansCount: 2 }));
  ke.applyVersion(1, () => circle.setData({ fansCount: 1, postCount: 7 }));
  expect(circle.data).toMatchObject({ fansCount: 2, postCount: 7 });
});
