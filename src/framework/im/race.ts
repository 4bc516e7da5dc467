import { clearInterval, Emitter, LOG, setInterval } from '../core';
import { Connection } from './Connection';
import { IM_ERROR } from './types';

const log = LOG.create('ke.IM');

/** A server to try, with its current load and its capacity. */
export interface Candidate {
  url?: string;
  count?: number;
  volume?: number;
}
interface Attempt extends Required<Candidate> {
  connection: Connection;
  startedAt: number;
  /** How long it took to connect, in ms, once it has. */
  delay?: number;
}

const TICK_MS = 100;
/** An answer within this time is fast enough; without one the next server is tried in parallel. */
const PATIENCE_MS = 200;
const SLOW_MS = 500;
const VERY_SLOW_MS = 1000;
/** After each of these times, a race starts one more server per tick. */
const HURRY_MS = [3000, 5000];

const loadOf = ({ count, volume }: Required<Candidate>): number => count / volume;
const isFull = ({ count, volume }: Required<Candidate>): boolean => count >= volume;

function isBetter(challenger: Attempt, winner: Attempt): boolean {
  if (isFull(challenger) || isFull(winner)) {
    return isFull(winner) && (!isFull(challenger) || loadOf(challenger) < loadOf(winner));
  }
  const [delay = 0, best = 0] = [challenger.delay, winner.delay];
  const isLessBusy = challenger.count < winner.count;
  if (best <= PATIENCE_MS) return delay <= PATIENCE_MS && isLessBusy;
  if (best > VERY_SLOW_MS && delay < VERY_SLOW_MS) return true;
  return best > SLOW_MS && delay > SLOW_MS ? isLessBusy : delay < best;
}

/** Tries the servers, the least busy first, and returns the fastest connection; the others are closed. */
function raceConnect(candidates: readonly Candidate[], done: (error?: number, connection?: Connection) => void): void {
  if (!candidates.length) return done(IM_ERROR.noAddress);
  const waiting = candidates
    .map(({ url = '', count = 0, volume }) => ({ url, count, volume: volume || WsConnectStrategy.DEFAULT_VOLUME }))
    .filter(({ url }) => url)
    .sort((a, b) => loadOf(a) - loadOf(b) || a.count - b.count);
  const attempts: Attempt[] = [];
  const begun = performance.now();
  let lastStart = begun;
  let allStartedAt: number | undefined;

  const startNext = (): void => {
    const candidate = waiting.shift();
    if (!candidate) return;
    lastStart = performance.now();
    const connection = new Connection();
    const attempt: Attempt = { ...candidate, connection, startedAt: lastStart };
    attempts.push(attempt);
    connection.url = candidate.url;
    connection.once('connect', () => {
      attempt.delay = performance.now() - attempt.startedAt;
    });
    connection.connect();
  };

  const finish = (error?: number): void => {
    clearInterval(ticker);
    log.log(`Total time to connect: ${(performance.now() - begun) / 1000} sec.`);
    const winner = connected().reduce<Attempt | undefined>(
      (best, attempt) => (!best || isBetter(attempt, best) ? attempt : best),
      undefined,
    );
    for (const { connection } of attempts) if (connection !== winner?.connection) connection.destroy();
    done(winner ? undefined : error, winner?.connection);
  };
  const connected = (): Attempt[] =>
    attempts.filter(({ delay, connection }) => delay !== undefined && connection.connected);

  const ticker = setInterval(() => {
    const now = performance.now();
    if (!waiting.length) allStartedAt ??= now;
    if (connected().some(({ delay = 0 }) => delay < PATIENCE_MS || !waiting.length)) return finish();
    if (waiting.length && now - lastStart >= WsConnectStrategy.CONNECT_DURATION) {
      startNext();
      for (const age of HURRY_MS) if (now - begun >= age) startNext();
    }
    if (allStartedAt !== undefined && now - allStartedAt > WsConnectStrategy.TIMEOUT) finish(IM_ERROR.connectTimeout);
  }, TICK_MS);
  startNext();
}

/** Chooses the server for a socket. */
export class WsConnectStrategy extends Emitter {
  static override __className = 'ke.IM.WsConnectStrategy';
  /** The capacity of a server that doesn't report its own. */
  static readonly DEFAULT_VOLUME = 3000;
  static readonly TIMEOUT = 3000;
  static readonly CONNECT_DURATION = PATIENCE_MS;

  connect(ws: { adapter?: Connection }, candidates: readonly Candidate[], done: (error?: number) => void): void {
    ws.adapter = undefined;
    raceConnect(candidates, (error, connection) => {
      if (connection) ws.adapter = connection;
      done(error);
    });
  }
}
