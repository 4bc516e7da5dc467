/*
 * Runs the SDK's operations through the public `run` entry against a scripted phone and checks
 * what the callers get back. The tests share one `script` and one SDK state, so the first three
 * log in, set their own codes or answers and only then ask. Time is faked for the whole suite,
 * which lets answers that take up to a minute arrive at once. The last test leaves the shared
 * driver alone and uses an `Attribution` of its own.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { SYS } from '../../core';
import { emitter, run, sdkMgr } from '..';
import type { PhoneDriver } from '../driver/PhoneDriver';
import { logIn, outcomeOf, Script } from '../testing';
import { Attribution } from './attribution';

let script: Script;
/**
 * Gives the error's code when there is one and otherwise the result, so a bare number such as 9001
 * in an expectation is a failure code.
 */
const ask = async (name: string, options = {}) => {
  const { error, result } = await outcomeOf((done) => run(name, options, done));
  return (error as { code?: number } | undefined)?.code ?? result;
};

beforeAll(() => {
  vi.useFakeTimers();
  script = new Script();
});
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('loads one rewarded video for all callers, and a new one after each playback', async () => {
  const { attribution } = (sdkMgr.getDriver() as PhoneDriver).adapter;
  logIn({ nativeAbSwitch: 1, video: 1 });
  const unit = 'reward_video.topon.load';
  const play = 'reward_video.topon.play';
  script.reset({ plugins: { [unit]: { state: 1 }, [play]: { rewarded: true } } });
  expect(await ask('loadVideo')).toBe(1);

  attribution.codes = { videoPoint: { default: 'u1', shop: 'u2' } };
  expect(await ask('playVideo')).toBe(9001);
  await Promise.all([ask('loadVideo'), ask('loadVideo')]);
  expect(script.namesAsked().filter((name) => name === unit)).toHaveLength(2);
  // The tag selects the entry of `videoPoint`, so `shop` plays u2. The playback uses up what was
  // loaded, and the next request is refused with 9008 until another load.
  expect(await ask('playVideo', { tag: 'shop' })).toEqual({});
  expect(script.lastOf(play)).toEqual({ unitId: 'u2' });
  expect(await ask('playVideo')).toBe(9008);

  await ask('loadVideo');
  // The plugin now answers without `rewarded`, which has to reach the caller as failure 9007.
  script.plugins[play] = {};
  expect(await ask('playVideo')).toBe(9007);
});

it('gives the reward for a video of any length', async () => {
  const { attribution } = (sdkMgr.getDriver() as PhoneDriver).adapter;
  logIn({ video: 1 });
  SYS.appInfo.functionParameters = ['loadVideo', 'playVideo'];
  attribution.codes = { videoPoint: { default: 'u1' } };
  // The host answers only after 50 seconds of fake time, so a shorter time limit on this request
  // would lose the reward.
  const watched = () => new Promise((done) => setTimeout(done, 50_000, { status: 1 }));
  script.reset({ host: { kesuLoadVideo: { status: 1 }, kesuPlayVideo: watched } });
  await ask('loadVideo');
  expect(await ask('playVideo')).toEqual({});
});

it('can always stop a recording that the phone has started', async () => {
  logIn({ nativeAbSwitch: 1, voiceTranslation: 1 });
  const [start, stop] = ['voice_translation.tencent.start', 'voice_translation.tencent.stop'];
  const texts: unknown[] = [];
  emitter.on('voiceTranslating', ({ content }: { content: string }) => texts.push(content));
  const answer = { state: 1, data: { rawDataString: 'hello' } };
  const late = () => new Promise((done) => setTimeout(done, 15_000, answer));
  script.reset({ plugins: { [start]: late, [stop]: answer } });

  // Stopping with nothing started is refused with code 1, and a second start during a recording
  // with code 2.
  expect(await ask('stopVoiceTranslating')).toMatchObject({ code: 1 });
  expect(await ask('startVoiceTranslating')).toMatchObject({ status: 1, id: 1 });
  expect(await ask('startVoiceTranslating')).toMatchObject({ code: 2 });
  expect(await ask('stopVoiceTranslating')).toEqual({ status: 1, id: 1, content: 'hello' });

  script.plugins[start] = { state: 1 };
  expect(await ask('startVoiceTranslating', { duration: 90_000 })).toMatchObject({ id: 1 });
  // The requested 90,000 ms reach the plugin as 60: the length is capped at a minute and given in
  // seconds.
  expect(script.lastOf(start)).toMatchObject({ duration: 60 });
  // Nobody asks for a stop here, so the second text has to arrive by itself once the minute is
  // over.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(texts).toEqual(['hello', 'hello']);
});

it('finds the code of an event by its rules; the last match counts', () => {
  const attribution = new Attribution();
  const rules = [
    { props: ['type', 'level'], map: { 'gift|3': 'X', 'gift|': 'none' } },
    { props: ['type'], map: { gift: 'Y' } },
  ];
  attribution.codes = { adjust: { activation: 'a|b', item: rules, plain: 'c' } };
  // For a gift of level 3 the first rule finds X under `gift|3` and the second finds Y under
  // `gift`, so Y is expected. A rose matches neither rule.
  const codes: [Parameters<Attribution['codeOf']>[1], string][] = [
    ['activation', 'a|b'],
    ['unheard', ''],
    [{ event: 'plain' }, 'c'],
    [{ event: 'item', type: 'gift', level: 3 }, 'Y'],
    [{ event: 'item', type: 'rose', level: 3 }, ''],
  ];
  for (const [happening, code] of codes) expect(attribution.codeOf('adjust', happening)).toBe(code);
  script.reset();
  attribution.platform = 'android';
  attribution.adjust('activation');
  expect(script.asked).toEqual([
    ['sdk2Adjust', 'a'],
    ['sdk2Adjust', 'b'],
  ]);
});
