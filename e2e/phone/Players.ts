import type { AudioSession } from './AudioSession';
import type { ViewKind } from './Surface';
import type { Box } from './screen/Layout';
import { isHidden } from './screen/Screen';
import type { View } from './screen/view';

const EVENTS = [
  'VideoLoad',
  'VideoProgress',
  'VideoEnd',
  'VideoError',
  'VideoAudioBecomingNoisy',
  'VideoPlaybackStateChanged',
  'AudioFocusChanged',
  'ReadyForDisplay',
] as const;
type Event = (typeof EVENTS)[number];
/** What React Native asks about the players' views, which still use its old architecture. */
export const PLAYER_VIEW = {
  NativeProps: {
    src: 'Map',
    paused: 'boolean',
    repeat: 'boolean',
    muted: 'boolean',
    disableFocus: 'boolean',
    playInBackground: 'boolean',
    preventsDisplaySleepDuringVideoPlayback: 'boolean',
  },
  directEventTypes: Object.fromEntries(EVENTS.map((event) => [`top${event}`, { registrationName: `on${event}` }])),
};

interface Player {
  view: View;
  address: string;
  /** In seconds. */
  time: number;
  state: 'loading' | 'ready' | 'ended' | 'failed';
  /** In seconds; Android has a negative one for files that name none. */
  duration: number;
  hasEnded: boolean;
  /** By what came last, a property or a command. */
  isPaused: boolean;
  /** What its system believes, which may differ from what the app has asked for. */
  isRunning: boolean;
}

/** Sounds and films are of this length. */
const LENGTH_S = 30;
const STEP_MS = 50;
const REPORT_MS = 250;
/** An iPhone is silent until it has loaded the new place, which takes a while on a slow line. */
const SEEK_MS = 700;
/** The longest negative time, in which Android counts unknown lengths. */
const UNKNOWN_S = -(2 ** 63) / 1_000_000;
const WEBM = 0x1a45dfa3;
/** The part of such a file that names its length. */
const WEBM_LENGTH = Buffer.from([0x44, 0x89]);

const isPaused = ({ props }: View): boolean => !!props.paused;
const addressOf = ({ props }: View): string => (props.src as { uri?: string } | undefined)?.uri ?? '';

interface Surroundings {
  isIOS: boolean;
  session: AudioSession;
  send(view: View, event: string, data: object): void;
  /** Loads the start of a file. */
  read(address: string): Promise<Buffer>;
}

/** The players of sounds and films: they report what those of the video library do on each system. */
export class Players implements ViewKind {
  private players: readonly Player[] = [];
  private wasAway = false;
  private readonly clock = setInterval(() => this.step(), STEP_MS);
  constructor(private readonly around: Surroundings) {}

  /** The methods that the library's `VideoManager` has. */
  readonly module = {
    seekCmd: (tag: number, time: number) => setImmediate(() => this.seek(tag, time)),
    // Phones do it while the script goes on.
    setPlayerPauseStateCmd: (tag: number, isPaused: boolean) => this.command(tag, isPaused),
  };

  follow(boxes: readonly Box[]): void {
    const views = boxes.map(({ view }) => view);
    this.players = views.map((view) => this.update(view));
    this.around.session.follow(boxes.filter((box) => !isHidden(box)).map(({ view }) => view.props));
  }
  private update(view: View): Player {
    const known = this.players.find((player) => player.view.tag === view.tag);
    const address = addressOf(view);
    if (!known || known.address !== address) {
      const paused = isPaused(view);
      const start = { time: 0, duration: LENGTH_S, hasEnded: false, state: 'loading' } as const;
      const player: Player = { view, address, ...start, isPaused: paused, isRunning: !paused };
      if (address) void this.load(player);
      return player;
    }
    if (isPaused(known.view) !== isPaused(view)) this.setPaused(known, isPaused(view));
    known.view = view;
    return known;
  }
  private async load(player: Player): Promise<void> {
    const { isIOS } = this.around;
    try {
      const start = await this.around.read(player.address);
      const isWebM = start.readUInt32BE() === WEBM;
      if (isIOS && isWebM) throw new Error('This media format is not supported.');
      if (!this.players.includes(player)) return;
      player.state = 'ready';
      if (isWebM && !start.includes(WEBM_LENGTH)) player.duration = UNKNOWN_S;
      const { duration, time } = player;
      this.tell(player, 'VideoLoad', { duration, currentTime: time, naturalSize: { width: 720, height: 1280 } });
      // The picture of a film comes later.
      setTimeout(() => this.tell(player, 'ReadyForDisplay'), STEP_MS);
    } catch (error) {
      if (this.players.includes(player)) this.break(player, String(error));
    }
  }

  private tell({ view }: Player, event: Event, data: object = {}): void {
    this.around.send(view, `top${event}`, data);
  }
  private report(player: Player): void {
    this.tell(player, 'VideoProgress', {
      // Android takes each time for one after the end, if that is unknown.
      currentTime: Math.min(player.time, player.duration),
      playableDuration: LENGTH_S,
      seekableDuration: LENGTH_S,
    });
  }
  private break(player: Player, reason: string): void {
    player.state = 'failed';
    this.tell(player, 'VideoError', { error: { localizedDescription: reason } });
  }

  /** The addresses from which players load, whether they play or not. */
  get loaded(): readonly string[] {
    return this.players.map(({ address }) => address).filter(Boolean);
  }
  private get running(): readonly Player[] {
    return this.players.filter(({ state, isRunning }) => state === 'ready' && isRunning);
  }
  private step(): void {
    for (const player of this.running) {
      const before = player.time;
      player.time = Math.min(LENGTH_S, before + STEP_MS / 1000);
      if (player.time === LENGTH_S) this.end(player);
      else if (Math.floor((before * 1000) / REPORT_MS) !== Math.floor((player.time * 1000) / REPORT_MS))
        this.report(player);
    }
  }
  private end(player: Player): void {
    const isRepeated = !!player.view.props.repeat;
    this.report(player);
    // Android tells the end of a repeated sound only once.
    if (this.around.isIOS || !isRepeated || !player.hasEnded) this.tell(player, 'VideoEnd');
    player.hasEnded = true;
    if (isRepeated) player.time = 0;
    // It stays silent until the app sends it back.
    else player.state = 'ended';
    // iPhones report the place again whenever a player stops.
    if (this.around.isIOS && !isRepeated) setImmediate(() => this.report(player));
  }
  private seek(tag: number, time: number): void {
    const player = this.players.find(({ view }) => view.tag === tag);
    if (!player || player.state === 'failed') return;
    if (this.around.isIOS && player.time === time) return;
    // An iPhone keeps what it is asked for too early.
    if (player.state !== 'loading' || this.around.isIOS) player.time = time;
    if (player.state === 'loading') return;
    player.state = 'ready';
    if (this.around.isIOS) {
      this.turn(player, false, true);
      setTimeout(() => this.turn(player, !player.isPaused), SEEK_MS);
    }
    this.report(player);
  }

  private command(tag: number, isPaused: boolean): void {
    const player = this.players.find(({ view }) => view.tag === tag);
    if (player) this.setPaused(player, isPaused);
  }
  private setPaused(player: Player, isPaused: boolean): void {
    player.isPaused = isPaused;
    this.turn(player, !isPaused);
  }
  private turn(player: Player, isRunning: boolean, isSeeking = false): void {
    if (player.isRunning === isRunning) return;
    player.isRunning = isRunning;
    if (player.state === 'ready') this.tell(player, 'VideoPlaybackStateChanged', { isPlaying: isRunning, isSeeking });
  }

  /** Whether the app is in front has changed. */
  readonly move = (state: 'active' | 'inactive' | 'background'): void => {
    // After a mere interruption, an iPhone's players wait for the app.
    const goesOn = !this.around.isIOS || this.wasAway;
    for (const player of this.players) {
      if (player.view.props.playInBackground) continue;
      if (state !== 'active') this.turn(player, false);
      else if (goesOn) this.turn(player, !player.isPaused);
    }
    this.wasAway = state === 'background';
  };

  /** The files that are heard now. */
  get heard(): readonly string[] {
    return this.running.filter(({ view }) => !view.props.muted).map(({ address }) => address);
  }
  /** Whether one of them keeps the display on, as Android's also do while paused, and an iPhone's only with a picture. */
  get keepsDisplayOn(): boolean {
    const isOn = ({ view: { props }, state }: Player) =>
      state === 'ready' && props.preventsDisplaySleepDuringVideoPlayback !== false;
    const films = this.running.filter(({ view }) => view.props.width !== 0);
    return (this.around.isIOS ? films : this.players).some(isOn);
  }
  /** What plays comes to its end. */
  finish(): void {
    for (const player of this.running) player.time = LENGTH_S - STEP_MS / 1000;
  }
  /** What plays has lost its connection; iPhones tell all players of it. */
  lose(): void {
    const broken = this.running;
    for (const player of broken) player.state = 'failed';
    const told = this.around.isIOS ? this.players.filter(({ state }) => state !== 'loading') : broken;
    for (const player of told)
      this.tell(player, 'VideoError', { error: { localizedDescription: 'The network connection was lost.' } });
  }
  /** A phone call or an alarm begins or ends. iPhones stop what plays, for good; Android only says who may be heard. */
  interrupt(isOn: boolean): void {
    for (const player of this.players) {
      if (!this.around.isIOS && !player.view.props.disableFocus)
        this.tell(player, 'AudioFocusChanged', { hasAudioFocus: !isOn });
      if (this.around.isIOS && isOn) this.turn(player, false);
    }
  }
  /** The headphones are pulled out. iPhones pause by themselves. */
  unplug(): void {
    this.around.session.isUnplugged = true;
    for (const player of this.players) {
      if (this.around.isIOS) this.turn(player, false);
      this.tell(player, 'VideoAudioBecomingNoisy');
    }
  }
  plugIn(): void {
    this.around.session.isUnplugged = false;
  }
  stop(): void {
    clearInterval(this.clock);
  }
}
