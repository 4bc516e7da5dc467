import { expect, it } from 'vitest';
import { LANG } from '../../data';
import { G } from '../../framework';
import { fillG } from '../../framework/testing';
import { modal } from '../../ui/panels/modal';
import { payFor, type Question } from './actions';

it.each([
  ['pick', { picked: 2, dmd: 0 }, 'goes'],
  ['pick', { picked: 3, dmd: 10 }, 'asks'],
  ['pick', { picked: 5, dmd: 10, choice: '2' }, 'goes'],
  ['pick', { picked: 3, dmd: 9, choice: '1' }, 'tops up'],
  ['emit', { picked: 3, dmd: 10, choice: '1' }, 'asks'],
  ['emit', { picked: 3, dmd: 10, choice: '2' }, 'goes'],
] as const)('%s with %o: %s', async (action, given, outcome) => {
  const { picked, dmd, choice } = { choice: null, ...given };
  const happened: string[] = [];
  Object.assign(modal, { show: () => happened.push('tops up') });
  fillG({
    LANG,
    accCtrl: { data: { id: 7, dmd } },
    starrySkyCtrl: { data: { starCount: 3, emissionFreeCount: 3, pickStarCount: picked, extractFreeCount: 3 } },
    LocalStorage: { getItem: async () => choice },
    rechargeMgr: { ownOffers: () => [] },
    biCommunity: { event: () => {} },
  });
  payFor(action, { go: () => happened.push('goes'), ask: () => happened.push('asks') });
  await expect.poll(() => happened).toEqual([outcome]);
});

it('asks for diamonds only when the free actions are known to be used up', async () => {
  const data: Record<string, number> = {};
  const starList = (_type?: object, done?: (value: object) => void) => {
    Object.assign(data, { pickStarCount: 0, extractFreeCount: 3 });
    done?.({});
  };
  fillG({ LANG, accCtrl: { data: { id: 7 } }, starrySkyCtrl: { data, starList } });
  const asked: Question[] = [];
  await new Promise<void>((go) => payFor('pick', { go, ask: (question) => asked.push(question) }));
  expect(asked).toEqual([]);
  expect(G.starrySkyCtrl.data.extractFreeCount).toBe(3);
});
