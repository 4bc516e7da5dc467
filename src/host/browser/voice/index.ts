/*
 * Runs voice chat in a browser: a session joins one signalling connection with a carrier for the
 * sound, while microphone, music and playout share one audio context across rooms. Server messages
 * reach `take`, which picks or drops the carrier and passes members, signals and recordings on.
 * Changes of settings, microphone or membership end in `update`, which derives anew what is sent
 * and heard. Messages and delayed steps check the current session first, as the user may have left
 * or changed rooms meanwhile.
 */
import type { VoiceEntry, VoiceNews, VoiceQuality, VoiceService, VoiceSettings } from '../../contract';
import { newId } from '../newId';
import type { Carrier, Signalling } from './Carrier';
import { MediaServerCarrier } from './MediaServerCarrier';
import { Microphone } from './Microphone';
import { Music } from './Music';
import { PeerCarrier } from './PeerCarrier';
import { Playout } from './Playout';
import type { FromServer, Member } from './protocol';
import { SignallingConnection } from './SignallingConnection';

const LOUDEST = 100;
const PRESSES = ['pointerup', 'keydown'];
const SILENT: VoiceSettings = {
  isSpeaker: false,
  isMuted: false,
  isDeaf: false,
  mutedUsers: [],
  captureVolume: LOUDEST,
  playoutVolume: LOUDEST,
  volumeIntervalMs: 0,
};

/** The voice session in one room. */
interface Session {
  entry: VoiceEntry;
  connection: SignallingConnection;
  /**
   * Missing until "entered" arrives, and again after "crowded".
   */
  carrier?: Carrier;
  /** The session's name on the media server, while one transports the sound. */
  mediaSession?: string;
  own?: Member;
}

/** Voice chat with a browser's own means: WebRTC connections and Web Audio. */
class BrowserVoices implements VoiceService {
  private readonly context = new AudioContext({ latencyHint: 'interactive' });
  private readonly microphone = new Microphone(this.context, () => this.tell({ type: 'microphoneLost' }));
  private readonly music = new Music(this.context, (news) => this.tell(news));
  private readonly playout: Playout;
  private readonly listeners = new Set<(news: VoiceNews) => void>();
  private settings = SILENT;
  private session?: Session;
  private clock?: ReturnType<typeof setInterval>;
  private intervalMs = 0;
  private resuming: Promise<unknown> = Promise.resolve();

  constructor(private readonly server: string) {
    this.playout = new Playout(this.context, SILENT, server.replace(/^ws/, 'http'));
    // The pause after leaving the last room may take effect only now.
    this.context.onstatechange = this.unlock;
    void this.context.suspend();
  }

  on(listener: (news: VoiceNews) => void): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }
  private tell(news: VoiceNews): void {
    // The copy lets listeners subscribe or unsubscribe during the call; one added meanwhile gets
    // only later news.
    for (const listener of [...this.listeners]) listener(news);
  }

  enter(entry: VoiceEntry): void {
    const known = this.session?.entry;
    // Returning to the screen of the same room must not interrupt the sound.
    if (known?.roomId === entry.roomId && known.userId === entry.userId) return;
    this.end();
    // Made once per entry: after a reconnect the greeting carries the same id, so `take` still
    // finds the user's own member by it.
    const id = newId();
    // The callback uses `session` before its declaration; the constructor only sets the socket's
    // handlers, and messages come later.
    const connection = new SignallingConnection(this.server, { type: 'enter', id, ...entry }, (message) =>
      this.take(session, id, message),
    );
    const session: Session = { entry, connection };
    this.session = session;
    this.unlock();
    this.update();
  }
  exit(): void {
    this.end();
    // Suspended while it still begins, it would stand still for good.
    const rest = async () => {
      // Another room may have been entered during the wait, and its sound must go on.
      if (!this.session) await this.context.suspend();
    };
    // Passed twice so that a failed resume leads to the pause too.
    void this.resuming.then(rest, rest);
  }
  private end(): void {
    this.session?.connection.close();
    if (this.session) this.drop(this.session);
    this.playout.play([]);
    this.session = undefined;
    // Must follow the clearing of the session: the `update` in it then stops the music and sets
    // the microphone's volume to 0.
    this.closeMicrophone();
  }
  /** Some browsers play no sound before the first press, or after a phone call. */
  private readonly unlock = (): void => {
    if (this.session) this.resuming = this.context.resume();
    this.music.resume();
    const isLocked = this.session && this.context.state !== 'running';
    // Adding the same handler again has no effect, so this may run at every state change; once the
    // context runs or the room is left, the handler goes.
    for (const event of PRESSES) (isLocked ? addEventListener : removeEventListener)(event, this.unlock);
  };

  private take(session: Session, ownId: string, message: FromServer): void {
    if (session !== this.session) return;
    switch (message.type) {
      case 'entered':
        // "entered" also follows each reconnect. With the same media session, or none both times,
        // the carrier stays and only reconnects; a change from one to none replaces it with direct
        // connections.
        if (session.carrier && session.mediaSession === message.mediaSession) session.carrier.reconnect();
        else this.choose(session, ownId, message);
        return this.update();
      case 'crowded':
        // The signalling connection stays open, so a later "entered" finds no carrier and chooses
        // a new one.
        this.drop(session);
        return this.tell(message);
      case 'members':
        session.own = message.members.find(({ id }) => id === ownId);
        this.playout.meet(message.members);
        session.carrier?.meet(message.members);
        return this.update();
      case 'recordings':
        return this.playout.play(message.recordings);
      case 'signal':
        return session.carrier?.take(message.from, message.signal);
      case 'ended':
        // Leaves before telling: a listener that enters a room in answer would otherwise have its
        // new session ended here.
        this.exit();
        this.tell(message);
    }
  }

  private choose(
    session: Session,
    ownId: string,
    { iceServers, mediaSession }: Extract<FromServer, { type: 'entered' }>,
  ): void {
    this.drop(session);
    const signalling: Signalling = {
      ownId,
      iceServers,
      canCall: () => session.connection.isOpen,
      signal: (to, signal) => session.connection.send({ type: 'signal', to, signal }),
    };
    session.mediaSession = mediaSession;
    session.carrier = new (mediaSession ? MediaServerCarrier : PeerCarrier)(this.playout, signalling);
  }
  private drop(session: Session): void {
    session.carrier?.close();
    session.carrier = undefined;
    this.playout.forgetAll();
  }

  async openMicrophone(quality: VoiceQuality): Promise<void> {
    await this.microphone.open(quality);
    this.update();
  }
  closeMicrophone(): void {
    this.microphone.close();
    this.update();
  }
  set(settings: VoiceSettings): void {
    this.settings = settings;
    this.update();
  }
  seek(second: number): void {
    this.music.seek(second);
  }

  private update(): void {
    const { settings, session } = this;
    const { isSpeaker, isMuted, captureVolume, volumeIntervalMs } = settings;
    // The wish to speak isn't enough: the server's member list must allow the voice, so nothing is
    // sent before the first list.
    const isHeard = isSpeaker && !isMuted && !!session?.own?.heard.voice;
    this.microphone.volume = isHeard ? captureVolume / LOUDEST : 0;
    this.music.set(session && settings.music, settings.playoutVolume);
    this.playout.set(settings);
    // Music doesn't depend on `isHeard`, so it goes on while the speaker is muted.
    session?.carrier?.send({ voice: isHeard ? this.microphone.track : undefined, music: this.music.track });
    this.measureEvery(volumeIntervalMs);
  }
  private measureEvery(intervalMs: number): void {
    // `update` comes here after every change; restarting the clock each time could put off the
    // next report again and again.
    if (intervalMs === this.intervalMs) return;
    this.intervalMs = intervalMs;
    clearInterval(this.clock);
    if (intervalMs) this.clock = setInterval(() => this.measure(intervalMs), intervalMs);
  }
  private measure(intervalMs: number): void {
    if (!this.session) return;
    const own = { userId: this.session.entry.userId, volume: this.microphone.meter.read(intervalMs) };
    this.tell({ type: 'volumes', volumes: [own, ...this.playout.volumes(intervalMs)] });
  }
}

/** `server` is the address of the signalling server's socket. */
export const createVoices = (server: string): VoiceService => new BrowserVoices(server);
