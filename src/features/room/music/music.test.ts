/*
 * Checks how the song engine handles overlapping and failing downloads, without a real plugin. The
 * fake plugin notes each call in asked and replies at once from answers, while tell plays the
 * engine's own events. Fake timers let the tests step over the retry delay.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { ENGINE_ACTION, orderOf, songEngine } from './songEngine';

const { PRELOADMUSIC } = ENGINE_ACTION;
const answers: Record<string, unknown> = {};
const asked: string[] = [];
/**
 * Set when the engine registers its handler. The engine is one shared object that registers only
 * once, so the second test still uses the handler caught in the first.
 */
let tell: (event: object) => void = () => {};

beforeEach(() => {
  vi.useFakeTimers();
  asked.length = 0;
  fillG({ VerCompatibilityUtil: { checkYSDMediaEnable: () => true } });
  vi.spyOn(ke.AB.mgr, 'on').mockImplementation((_event, handler) => {
    tell = handler as typeof tell;
  });
  vi.spyOn(ke.AB.mgr, 'getPlugin').mockReturnValue({
    run(_adapter: string, api: string, _data: object, done: (error: unknown, answer: unknown) => void) {
      asked.push(api);
      done(undefined, answers[api]);
    },
  } as never);
  songEngine.listner_YSD_CallBack();
  // Puts back the good answers, as a test may have replaced one.
  Object.assign(answers, { isPreloaded: { status: 1 }, genMusicUri: { musicUri: 'blob:song' } });
});

it('plays the song that was chosen last, whichever file loads first', () => {
  const ready = vi.fn();
  const stop = ke.hear({ TXMEDIA_RESULT: ready });
  for (const musicId of ['m1', 'm2']) songEngine.callTxMediaAction(PRELOADMUSIC, orderOf({ musicId }));
  // By now the order is for m2, so its event fetches the file and the later one for m1 is ignored.
  for (const musicId of ['m2', 'm1']) tell({ type: 'preloadComplete', musicId });
  expect(ready.mock.calls).toEqual([[{ musicUri: 'blob:song' }]]);
  stop();
});

it('retries a song without a file three times', () => {
  answers.genMusicUri = {};
  const skipped = vi.fn();
  ke.hear({ failedPlayNext: skipped });
  for (const musicId of ['m1', 'm2']) {
    asked.length = 0;
    songEngine.callTxMediaAction(PRELOADMUSIC, orderOf({ musicId }));
    // The first preload and three retries make four. The fourth event finds the tries used up and
    // sends failedPlayNext. The second song must get four again, which shows that the count starts
    // afresh.
    for (let run = 0; run < 4; run++) {
      tell({ type: 'preloadComplete', musicId });
      vi.advanceTimersByTime(500);
    }
    expect(asked.filter((api) => api === 'preload')).toHaveLength(4);
  }
  expect(skipped).toHaveBeenCalledTimes(2);
});
