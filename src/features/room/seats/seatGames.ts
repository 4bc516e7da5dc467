import { ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { RoomOper } from '../roomOper';

type Throws = Readonly<Record<string, number>>;

/** The finger game and the dice: the field with the running throws, the animations and the results. */
export const LUCK = {
  1: {
    users: 'partyMoraUsers',
    animation: 'dy/animation/party/party_cq.pag',
    rounds: 4,
    pictureOf: (points: number): string => ['party_rock', 'party_paper', 'party_scissors'][points] ?? 'party_rock',
  },
  2: {
    users: 'partyMoraUsersDeic',
    animation: 'dy/animation/party/party_dice.pag',
    rounds: 10,
    pictureOf: (points: number): string => `party_dice_${points}`,
  },
} as const;
/** 1 is the finger game, 2 the dice. */
export type PlayType = keyof typeof LUCK;

const ROLL_MS = 2000;
const RESULT_MS = 1000;

const throwsOf = (oper: RoomOper, playType: PlayType): Throws => (oper.data[LUCK[playType].users] ?? {}) as Throws;
/** The game that the user is playing at the moment, and the result. */
export function throwOf(oper: RoomOper, accountId: Id | undefined) {
  const playType = ([1, 2] as const).find((each) => String(accountId) in throwsOf(oper, each));
  return playType && { ...LUCK[playType], points: throwsOf(oper, playType)[String(accountId)] ?? 0 };
}

/** The event after which the player's seat is drawn again. */
export const seatEvent = (accountId: Id | undefined): string => `ON_MORAL_FINISH_${accountId}`;
/** The events of the seats and chat lines whose animation is running; several users may throw at the same time. */
const animated = new Set<string>();
export const isAnimated = (event: string): boolean => animated.has(event);

/** Shows the animation, then the result, on the player's seat and in the chat line. */
export function playMoraSequence(
  oper: RoomOper,
  accountId: Id,
  message: string,
  points: number,
  gameType: PlayType,
): () => void {
  const { users } = LUCK[gameType];
  const events = [message, seatEvent(accountId)];
  const draw = (): void => {
    for (const event of events) oper.emit(event);
  };
  const stop = (): void => {
    for (const event of events) animated.delete(event);
  };
  let isOver = false;
  const end = (): void => {
    isOver = true;
    stop();
    const { [String(accountId)]: _own, ...others } = throwsOf(oper, gameType);
    oper.setData({ [users]: others });
    draw();
  };
  for (const event of events) animated.add(event);
  oper.setData({ [users]: { ...throwsOf(oper, gameType), [accountId]: points } });
  draw();
  let timer = ke.setTimeout(() => {
    stop();
    draw();
    timer = ke.setTimeout(end, RESULT_MS);
  }, ROLL_MS);
  return () => {
    ke.clearTimeout(timer);
    if (!isOver) end();
  };
}

/** Ends the animation when the screen wasn't visible. */
export function stopGames(oper: RoomOper, accountId: Id): void {
  oper.setData({ partyMoraUsers: undefined, partyMoraUsersDeic: undefined });
  oper.emit(seatEvent(accountId));
}

/** Ids of throws whose animation was already shown. */
export const rolled = new Set<string>();
