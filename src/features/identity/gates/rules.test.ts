import { describe, expect, it } from 'vitest';
import { SCENE } from '../../../data/config/scenes';
import { checkNameIsFormat, type Demand, demandOf, isAdultOn, judge, type Standing } from './rules';

const PARTY = { createPartyRoomHasPhoneNum: 1, createPartyRoomHasRealName: 1 };
const NOBODY: Standing = { phone: '', isVerified: false, owesFaceCheck: false, isAdult: false };
const verified = { ...NOBODY, isVerified: true };

describe('the rules', () => {
  it.each([
    ['no rule for the place', demandOf(SCENE.seat, PARTY, [{}]), { phone: false, identity: false }],
    ['a rule for the place', demandOf(1, {}, [{}, { mechanismTwo: 1 }]), { phone: false, identity: true }],
    ['a party', demandOf(SCENE.openParty, PARTY), { phone: true, identity: true }],
    [
      'a party whose phone rule is off',
      demandOf(SCENE.openParty, { ...PARTY, createPartyRoomHasPhoneNum: 0 }),
      { phone: false, identity: false },
    ],
  ])('demand by %s', (_name, demand, expected) => expect(demand).toEqual(expected));

  const phone: Demand = { phone: true, identity: false };
  const both: Demand = { phone: true, identity: true };
  it.each([
    ['anybody where nothing is asked', SCENE.speak, { phone: false, identity: false }, NOBODY, 'pass'],
    ['a verified user without a phone', SCENE.speak, phone, verified, 'pass'],
    ['nobody without a phone', SCENE.speak, phone, NOBODY, 'bindPhone'],
    ['a verified user whose phone is asked too', SCENE.speak, both, verified, 'bindPhone'],
    ['a name without a face', SCENE.speak, both, { ...verified, phone: '86', owesFaceCheck: true }, 'checkFace'],
    ['a phone without a name', SCENE.speak, both, { ...NOBODY, phone: '86' }, 'verify'],
    ['a minor who opens a party', SCENE.openParty, both, { ...verified, phone: '86' }, 'tooYoung'],
    ['a minor who speaks', SCENE.speak, both, { ...verified, phone: '86' }, 'pass'],
  ] as const)('answer %s', (_name, scene, demand, standing, verdict) =>
    expect(judge(scene, demand, standing)).toBe(verdict),
  );

  it('count years from the birthday', () => {
    const id = '110101200812230017';
    expect([22, 23].map((day) => isAdultOn(new Date(2026, 11, day), id))).toEqual([false, true]);
    expect(isAdultOn(new Date(), '')).toBe(false);
  });

  it('accept the names on identity cards', () => {
    expect(['林小满', '阿不都·热合曼', 'Lin', '林 满', '', undefined].map(checkNameIsFormat)).toEqual([
      true,
      true,
      false,
      false,
      false,
      false,
    ]);
  });
});
