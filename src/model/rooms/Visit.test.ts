import { beforeEach, describe, expect, it } from 'vitest';
import { fillG } from '../../framework/testing';
import type { RoomDetailCtrl } from './RoomDetailCtrl';
import { RoomSeatCtrl } from './RoomSeatCtrl';
import { Visit } from './Visit';

beforeEach(() => fillG({ accCtrl: { id: 1 } }));

describe('the page of a party', () => {
  const [old, next] = [{}, {}];
  it.each<[string, (visit: Visit) => void, Visit['page']]>([
    ['covered', (visit) => visit.cover(old), 'covered'],
    [
      'still covered while the user returns to it',
      (visit) => {
        visit.cover(old);
        visit.open();
      },
      'covered',
    ],
    ['put away', (visit) => visit.putAway(), undefined],
    [
      'put away, and closes a moment later',
      (visit) => {
        visit.putAway();
        visit.cover(old);
        visit.putAway(old);
      },
      undefined,
    ],
    [
      'opened again before the old one has closed',
      (visit) => {
        visit.putAway();
        visit.show(next);
        visit.cover(old);
        visit.putAway(old);
      },
      'front',
    ],
  ])('is %s', (_case, change, expected) => {
    const visit = new Visit({} as RoomDetailCtrl);
    visit.open();
    visit.show(old);
    change(visit);
    expect(visit.page).toBe(expected);
  });
});

describe('the microphone', () => {
  /** A visit on a seat, and the requests about its microphone, which the test answers. */
  function sit(micDisabled: number) {
    const seat = new RoomSeatCtrl();
    seat.setData({ micDisabled });
    const requests: Record<'answer' | 'fail', () => void>[] = [];
    const room = {
      getSeatInfoCtr: () => seat,
      updateMicDisable: (_sent: object, answer: () => void, fail: () => void) => requests.push({ answer, fail }),
    };
    return { visit: new Visit(room as unknown as RoomDetailCtrl), seat, requests };
  }

  const ON = 'speak';
  const OFF = 'mute';
  it.each([
    ['a lost request to mute leaves the user silent', [OFF], ['fail'], { isSilent: true, isUntold: true }],
    ['a refusal to turn it on turns it off again', [ON], ['fail'], { isSilent: true, isUntold: false }],
    ['the server knows of the mute from its answer on', [OFF], ['answer'], { isSilent: true, isUntold: false }],
    [
      'an answer to an earlier press says nothing of the last',
      [OFF, ON, OFF],
      ['answer'],
      { isSilent: true, isUntold: true },
    ],
  ] as const)('%s', (_what, presses, ends, expected) => {
    const { visit, seat, requests } = sit(presses[0] === ON ? 1 : 0);
    for (const press of presses) visit[press]();
    expect(visit.microphone).toBe(presses.at(-1) === ON ? 'open' : 'muted');
    for (const [index, end] of ends.entries()) requests[index]?.[end]();
    expect({ isSilent: !!seat.micDisabled, isUntold: !!visit.press?.isUntold }).toEqual(expected);
  });

  it.each([
    ['before the server has answered', [0, 'tell', 'answer']],
    ['just after it has answered', [0, 'answer', 'tell']],
  ])('a mute that is told again %s stays the same press, and nobody is heard', (_when, steps) => {
    const { visit, seat, requests } = sit(0);
    visit.mute(true);
    const { press } = visit;
    const states = steps.map((step) => {
      // An older answer shows the seat as it was.
      if (step === 0) seat.setData({ micDisabled: 0 });
      else if (step === 'tell') visit.tellMute();
      else requests[0]?.answer();
      return visit.microphone;
    });
    expect([states, visit.press, press?.isUnasked]).toEqual([['muted', 'muted', 'muted'], press, true]);
  });

  it('is open only on a seat that nobody has muted, once it is known that the user will speak', () => {
    const { visit, seat } = sit(0);
    const states = [{ micDisabled: 1 }, { micDisabled: 0 }, { micDisabledByOwner: 1 }, { micDisabledByOwner: 0 }].map(
      (change) => {
        seat.setData(change);
        return visit.microphone;
      },
    );
    visit.setData({ isHeld: true });
    expect([...states, visit.microphone]).toEqual(['muted', 'open', 'muted', 'open', 'muted']);
    const listener = new Visit({ getSeatInfoCtr: () => undefined } as unknown as RoomDetailCtrl);
    expect(listener.microphone).toBe('closed');
  });
});
