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
  /** A visit on a seat that the server sends as open. */
  function sit() {
    const seat = new RoomSeatCtrl();
    const send = () => void seat.setData({ micDisabled: 0 });
    send();
    let fail = (): void => {};
    const updateMicDisable = (_sent: object, _answer: undefined, onError: () => void) => {
      fail = onError;
    };
    const room = { getSeatInfoCtr: () => seat, updateMicDisable, isSteered: false };
    return { visit: new Visit(room as unknown as RoomDetailCtrl), room, seat, send, fail: () => fail() };
  }

  it.each<[string, (sitting: ReturnType<typeof sit>) => void, Visit['microphone']]>([
    ['is here without a press', () => {}, 'muted'],
    ['has opened the party', ({ visit }) => visit.come(), 'open'],
    ['has pressed it', ({ visit }) => visit.speak(), 'open'],
    [
      'has muted themselves without a line, and opens the party again',
      ({ visit, send }) => {
        visit.mute();
        send();
        visit.come();
      },
      'muted',
    ],
    [
      'plays a game that turns the microphones on and off',
      ({ room }) => {
        room.isSteered = true;
      },
      'open',
    ],
    [
      'has muted themselves before such a game',
      ({ visit, room }) => {
        visit.mute();
        room.isSteered = true;
      },
      'muted',
    ],
    [
      'was told that their press has failed',
      ({ visit, fail }) => {
        visit.speak();
        fail();
      },
      'muted',
    ],
    [
      'comes back to this phone after a game has turned it on for the other one',
      ({ visit }) => {
        visit.setData({ absence: 'elsewhere' });
        visit.speak();
        visit.setData({ absence: undefined });
      },
      'muted',
    ],
  ])('of a user who %s does what they have said here, whatever the server sends', (_who, act, expected) => {
    const sitting = sit();
    act(sitting);
    sitting.send();
    expect([sitting.visit.microphone, sitting.visit.isMisheard]).toEqual([expected, expected === 'muted']);
  });

  it('is asked for with the next update if the server could not be told that it is muted', () => {
    const { visit, fail } = sit();
    visit.isUpToDate = true;
    visit.mute();
    fail();
    expect(visit.isUpToDate).toBe(false);
  });

  it('is open only on a seat that nobody has muted', () => {
    const { visit, seat } = sit();
    visit.come();
    const states = [{ micDisabled: 1 }, { micDisabled: 0 }, { micDisabledByOwner: 1 }, { micDisabledByOwner: 0 }].map(
      (change) => {
        seat.setData(change);
        return visit.microphone;
      },
    );
    expect(states).toEqual(['muted', 'open', 'muted', 'open']);
    const listener = new Visit({ getSeatInfoCtr: () => undefined } as unknown as RoomDetailCtrl);
    expect(listener.microphone).toBe('closed');
  });
});
