/*
 * Starts and stops speech recordings through a plugin and returns the recognised text. isRunning
 * admits one recording at a time: start claims it before the phone answers, and stop releases it.
 * Each started recording gets a timer that stops it through the SDK, so its text arrives by the
 * voiceTranslating event even if nobody calls stop. Refusals come back as results with status 0,
 * not as errors.
 */
import { clearTimeout, type Done, isError, setTimeout, type Timer } from '../../core';
import { getOption } from '../options';
import { sdkMgr } from '../SdkMgr';
import { $doSdkEvent, type Options } from '../state';
import { type ReplyDone, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';

const LONGEST_MS = 60_000;
const START_MS = 10_000;
const ALREADY_RUNNING = { status: 0, code: 2, msg: '语音翻译已经开始' };
const NOT_RUNNING = { status: 0, code: 1, msg: '语音翻译未开始' };
const UNAVAILABLE = { code: ERR_CODE.COMMON.fail };

const run = (api: string, options: Options, done: ReplyDone): void =>
  TOOL.requestNativeAbility('voice_translation', 'tencent', api, options, done);

/** Converts speech to text; one recording at a time. */
export class VoiceTranslation {
  private isRunning = false;
  /**
   * Counts stops, so that start can tell whether one happened while it waited for the phone.
   */
  private stops = 0;
  /** Increases only when a recording has ended with a text. */
  private nextId = 1;
  private currentId = 1;
  private autoStop?: Timer;

  reset(): void {
    this.nextId = 1;
    this.currentId = 1;
  }

  start({ engSerViceType = '16k_zh', duration }: Options, done: Done): void {
    if (!getOption('nativeAbSwitch')) return done(UNAVAILABLE);
    if (this.isRunning) return done(undefined, ALREADY_RUNNING);
    this.isRunning = true;
    const { stops } = this;
    // Milliseconds, at most a minute: 90000 becomes 60000, and a missing, zero or unreadable
    // duration also gives 60000. The plugin takes seconds, so it receives 60.
    const ms = Math.min(Number(duration) || LONGEST_MS, LONGEST_MS);
    // If the phone never answers, the next attempt must still be possible.
    const guard = setTimeout(() => {
      this.isRunning = false;
    }, START_MS);
    run('start', { engSerViceType, duration: ms / 1000 }, (error, { state }) => {
      clearTimeout(guard);
      if (isError(error) || Number(state) !== 1) {
        this.isRunning = false;
        TOOL.clientLogReport('startVoiceTranslating_Error', { req: { engSerViceType, duration }, err: error });
        return done(error, { status: 0, code: 1 });
      }
      // Also after the timeout: the phone is recording now, unless it has been stopped since.
      this.isRunning = this.stops === stops;
      this.currentId = this.nextId++;
      // A timer left from an earlier recording would otherwise cut this one short.
      clearTimeout(this.autoStop);
      this.autoStop = setTimeout(() => {
        // Goes through the SDK's run, like a stop requested by the game, and not directly to the
        // method.
        if (this.isRunning) sdkMgr.run('stopVoiceTranslating');
      }, ms);
      done(undefined, { status: 1, code: 0, id: this.currentId });
    });
  }

  stop(done: Done): void {
    if (!getOption('nativeAbSwitch')) return done(UNAVAILABLE);
    if (!this.isRunning) return done(undefined, NOT_RUNNING);
    this.isRunning = false;
    // Raised before the phone answers, so a start still waiting for its own answer sees the change
    // and doesn't mark itself as running.
    this.stops++;
    run('stop', {}, (error, { state, data }) => {
      clearTimeout(this.autoStop);
      if (isError(error) || Number(state) !== 1) return done(error, { status: 0 });
      const result = { status: 1, id: this.currentId, content: textOf(data) };
      // Listeners get the same result as the caller, and before the caller does.
      $doSdkEvent('voiceTranslating', result);
      this.nextId = this.currentId;
      done(undefined, result);
    });
  }
}

function textOf(data: unknown): unknown {
  const { rawDataString } = (data ?? {}) as { rawDataString?: string };
  if (rawDataString) return rawDataString;
  // The answer may be an object or its JSON text; a text that can't be read yields undefined
  // instead of throwing.
  const told = (typeof data === 'string' ? TOOL.jsonParse(data) : data) as
    | { Response?: { Result?: string } }
    | undefined;
  return told?.Response?.Result;
}
