import { beforeEach, expect, it } from 'vitest';
import { fillG } from '../../framework/testing';
import { findNew } from './newTasks';

const kept = new Map<string, string>();
beforeEach(() => {
  kept.clear();
  fillG({
    LocalStorage: {
      getItem: async (key: string) => kept.get(key) ?? null,
      setItem: async (key: string, value: string) => void kept.set(key, value),
    },
  });
});

it('marks new tasks on one visit, and none on the very first', async () => {
  const tasks = [{ id: 1, newLabel: 1 }, { id: 12, newLabel: 1 }, { id: 2 }];
  const visits = [await findNew('day', tasks), await findNew('day', tasks.slice(1)), await findNew('day', tasks)];
  expect(visits.map((fresh) => [...fresh])).toEqual([[], ['12'], ['1']]);
  expect([...(await findNew('grow', tasks))]).toEqual(['1', '12']);
});
