/*
 * Loads rewarded videos and plays them, through a plugin when nativeAbSwitch is on and through the
 * host otherwise. The state field governs both: load moves it from empty or failed to loading,
 * settle ends that as loaded or failed, and play refuses anything but loaded. Callers that arrive
 * during a load wait in one list, which settle answers together. After a play, the host route
 * loads the next video by itself, while the plugin route goes back to empty and needs a new load.
 */
import { clearTimeout, type Done, isError, setTimeout, UT } from '../../core';
import { getOption } from '../options';
import { $userInfo, type Options } from '../state';
import { type Reply, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import type { Attribution } from './attribution';

const { VIDEO, COMMON } = ERR_CODE;
const LOAD_ATTEMPTS = 3;
const LOAD_MS = 5000;
const HOST_ERRORS: Readonly<Record<string, number>> = {
  1001: VIDEO.loadVideo,
  1002: VIDEO.no_Video,
  1003: VIDEO.loadVideo,
  1009: VIDEO.loadVideo,
};
const NOT_WATCHED = { code: VIDEO.video_not_watched, msg: '激励视频取消播放' };

type State = 'empty' | 'loading' | 'loaded' | 'failed';
/**
 * What play answers in each state that can't play; leaving out 'loaded' makes the compiler demand
 * a code for any state added later.
 */
const REFUSALS: Record<Exclude<State, 'loaded'>, number> = {
  empty: VIDEO.no_loadVideo,
  loading: VIDEO.loading,
  failed: VIDEO.loadVideo,
};

const usesPlugin = (): boolean => !!getOption('nativeAbSwitch');
const runPlugin = (api: string, unitId: string, done: (error: unknown, reply: Reply) => void): void =>
  TOOL.requestNativeAbility('reward_video', 'topon', api, { unitId }, done);

/**
 * Unlisted error numbers fall back to the caller's code, so a load and a play can fail differently
 * for the same unknown number.
 */
const hostFailure = ({ errcode, originCode, message }: Reply, otherwise: number) => ({
  code: HOST_ERRORS[String(errcode)] ?? otherwise,
  originCode,
  msg: message,
});

/**
 * A video that earns a reward when it is watched to the end. It must be loaded first, and each load allows one play.
 */
export class RewardedVideo {
  private state: State = 'empty';
  /**
   * Callbacks of all load calls that haven't been answered yet; settle empties the list.
   */
  private waiting: Done[] = [];
  constructor(private readonly attribution: Attribution) {}

  private get units(): Readonly<Record<string, string>> {
    return this.attribution.codes.videoPoint ?? {};
  }

  /** Simultaneous calls share one load and its result. */
  load(done: Done): void {
    if (this.state === 'loaded') return done();
    this.waiting.push(done);
    // This caller is already in the list and will be answered with the others. A failed or empty
    // state falls through and starts a new load.
    if (this.state === 'loading') return;
    this.state = 'loading';
    // Several tags may share an ad unit; each unit is requested once.
    const units = [...new Set(Object.values(this.units))];
    if (units.length) {
      const attempt = usesPlugin() ? loadByPlugin : loadByHost;
      UT.retry(
        { count: LOAD_ATTEMPTS },
        (_state, next) => attempt(units, next),
        (error) => this.settle(error),
      );
    } else this.settle({ code: COMMON.fail });
  }

  private settle(error: unknown): void {
    this.state = isError(error) ? 'failed' : 'loaded';
    // The failure is reported once for the whole load, after the last attempt, and only if
    // logReport is on.
    if (isError(error) && getOption('logReport')) {
      const { accountId, roleId } = $userInfo;
      const { code, msg = '' } = error as { code?: number; msg?: string };
      const tip = `loadVideo:${this.attribution.platform}:${getOption('open_id')}`;
      TOOL.clientLogReport(tip, { code, message: msg, accountId, roleId });
    }
    const waiting = this.waiting;
    // Cleared before the callbacks run, so one that calls load again joins a new list and isn't
    // answered by this loop.
    this.waiting = [];
    for (const answer of waiting) answer(error);
  }

  play({ tag }: Options, done: Done): void {
    if (this.state !== 'loaded') return done({ code: REFUSALS[this.state] });
    // An unknown or missing tag uses the default unit; without one, play fails and the loaded
    // video remains available.
    const unit = this.units[String(tag)] ?? this.units.default;
    if (!unit) return done({ code: COMMON.fail });
    const finish = (error?: unknown): void => {
      // Sets the state to loading before the caller is told, so a load called from its callback
      // joins this one. It also happens after a failed play.
      if (!usesPlugin()) this.reload(unit);
      done(error);
      if (!isError(error)) this.attribution.adjust('play_video_success');
    };
    if (usesPlugin()) {
      // Now, not with the answer, which may never come: the next film has to be loaded again.
      this.state = 'empty';
      return runPlugin('play', unit, (error, { rewarded }) => {
        if (isError(error)) {
          TOOL.clientLogReport(`nAbilityPlayVideoError:${this.attribution.platform}:${getOption('open_id')}`, error);
        }
        // Finishing without an error isn't enough: unless rewarded is exactly true, the player
        // gets NOT_WATCHED.
        finish(isError(error) ? error : rewarded === true ? undefined : NOT_WATCHED);
      });
    }
    TOOL.nativeRequest('kesuPlayVideo', { tag: unit }, (error, reply) => {
      const status = Number(reply.status);
      if (isError(error)) return finish(error);
      // The host signals a cancelled video by -1; other values are translated from its error
      // number, with playVideo as the fallback.
      if (status !== 1) return finish(status === -1 ? NOT_WATCHED : hostFailure(reply, VIDEO.playVideo));
      finish();
      const { lovinObj } = reply;
      if (lovinObj && Object.keys(lovinObj).length) TOOL.nativeRequest('kesuAppLovinMax', lovinObj);
    });
  }

  /** The host preloads the next video of the same kind. */
  private reload(unit: string): void {
    this.state = 'loading';
    // Only the unit just played is requested, in a single attempt. Load calls made meanwhile get
    // this result.
    TOOL.nativeRequest('kesuLoadVideo', { tag: [unit] }, (error, { status }) =>
      this.settle(!isError(error) && Number(status) === 1 ? undefined : { code: VIDEO.loadVideo }),
    );
  }
}

/** One loaded ad unit is enough; answers after the timeout are ignored. */
function loadByPlugin(units: readonly string[], next: Done): void {
  let left = units.length;
  let isLoaded = false;
  const tooLate = setTimeout(() => next({ code: VIDEO.loadVideo }), LOAD_MS);
  for (const unit of units) {
    runPlugin('load', unit, (error, { state }) => {
      if (!isError(error) && Number(state) === 1) isLoaded = true;
      else TOOL.clientLogReport('nAbilityLoadVideoError', error);
      // Waits for all units, even after one has loaded. With three units answering 1, 0 and 0, the
      // third answer brings left to 0 and the load succeeds.
      if (--left) return;
      clearTimeout(tooLate);
      next(isLoaded ? undefined : { code: VIDEO.loadVideo });
    });
  }
}

/**
 * Sends all units in one request and gets one answer for them, unlike the plugin, which is asked
 * for each unit.
 */
function loadByHost(units: readonly string[], next: Done): void {
  TOOL.nativeRequest('kesuLoadVideo', { tag: units }, (error, reply) =>
    next(!isError(error) && Number(reply.status) === 1 ? undefined : hostFailure(reply, VIDEO.loadVideo)),
  );
}
