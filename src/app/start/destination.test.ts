import { beforeEach, expect, it } from 'vitest';
import { fillG } from '../../framework/testing';
import { type Arrival, destinationOf } from './destination';

const COMPLETE: Arrival = {
  isComplete: true,
  hasTags: true,
  hasSeenTagEditor: false,
  hasSeenGameGuide: false,
  isNewAccount: false,
};
beforeEach(() => fillG({ UserAcquisitionFlowFlag: { FIRST: '1', SECOND: '2', MULTIPLE: 'n' } }));

it.each<[string, Partial<Arrival>, string]>([
  ['most people', {}, 'myHome'],
  ['a new user', { isComplete: false }, 'completeUserInfo'],
  ['community flow B, first time', { communityFlow: 'B' }, 'userTagEdit'],
  ['community flow B, again', { communityFlow: 'B', hasSeenTagEditor: true }, 'myHome'],
  ['game flow C, first time', { gameFlow: 'C', flag: '1' }, 'guideInPartnerGame'],
  ['game flow C, again', { gameFlow: 'C', flag: '1', hasSeenGameGuide: true }, 'myHome'],
  ['game flow D without a profile', { gameFlow: 'D', flag: '1', isComplete: false }, 'myHome'],
  ['game flow E, new account', { gameFlow: 'E', isNewAccount: true }, 'partnerGame'],
  ['game flow E, old account', { gameFlow: 'E' }, 'myHome'],
  ['second time without tags', { gameFlow: 'A', flag: '2', hasTags: false }, 'userTagEdit'],
])('opens the right first screen for %s', (_who, given, destination) => {
  expect(destinationOf({ ...COMPLETE, ...given })).toBe(destination);
});
