import { randomUUID } from 'node:crypto';
import type { WebSocket } from 'ws';
import type { FromServer, Member, ToServer } from '../../src/host/browser/voice/protocol';
import type { VoiceEntry, VoiceSettings } from '../../src/host/contract';
import type { AudioSession } from './AudioSession';
import type { MusicPlayer } from './MusicPlayer';

const RECONNECT_MS = 300;

/** The voices of a simulated phone: it is really in the room, but sends no sound. Its own timers never stand still. */
export class Voices {
  private greeting?: Extract<ToServer, { type: 'enter' }>;
  private socket?: WebSocket;
  private retry?: NodeJS.Timeout;
  private settings?: VoiceSettings;
  private own?: Member;
  private isRecording = false;
  constructor(
    private readonly session: AudioSession,
    /** Undefined without a network. */
    private readonly open: () => WebSocket | undefined,
    private readonly music: MusicPlayer,
    private readonly tell: (news: object) => void,
  ) {}

  enter(entry: VoiceEntry): void {
    this.exit();
    this.session.enterRoom();
    this.greeting = { type: 'enter', id: randomUUID(), ...entry };
    this.music.set(this.settings?.music);
    this.connect();
  }
  exit(): void {
    this.session.exitRoom();
    this.greeting = undefined;
    this.music.set(undefined);
    this.disconnect();
  }
  record(isOn: boolean): void {
    this.isRecording = isOn;
  }
  set(settings: VoiceSettings): void {
    this.settings = settings;
    if (this.greeting) this.music.set(settings.music);
  }

  /** Whether the others in the room hear the user now. */
  get isHeard(): boolean {
    const { isSpeaker, isMuted } = this.settings ?? {};
    return this.isRecording && !!isSpeaker && !isMuted && !!this.own?.heard.voice;
  }
  /** Whether the user hears the others in the room. */
  get isAudible(): boolean {
    const { isDeaf, isSpeaker, playoutVolume } = this.settings ?? {};
    return !!this.own && !isDeaf && !!playoutVolume && (isSpeaker || !this.session.isUnplugged);
  }
  /** Reports who is speaking, as a phone does regularly from `enter` to `exit`. */
  report(): void {
    if (this.greeting) this.tell({ type: 'volumes', volumes: [] });
  }

  private disconnect(): void {
    clearTimeout(this.retry);
    const { socket } = this;
    this.socket = undefined;
    this.own = undefined;
    socket?.close();
  }
  private connect(): void {
    this.disconnect();
    const again = (): void => {
      this.own = undefined;
      this.retry = setTimeout(() => this.connect(), RECONNECT_MS);
    };
    const socket = this.open();
    if (!socket) return again();
    this.socket = socket;
    const isCurrent = () => socket === this.socket;
    socket.on('open', () => socket.send(JSON.stringify(this.greeting)));
    socket.on('message', (data) => isCurrent() && this.take(JSON.parse(String(data))));
    socket.on('close', () => isCurrent() && again());
    socket.on('error', () => {});
  }
  private take(message: FromServer): void {
    if (message.type === 'members') this.own = message.members.find(({ id }) => id === this.greeting?.id);
    if (message.type !== 'ended') return;
    this.disconnect();
    this.music.set(undefined);
    this.tell(message);
  }
}
