/** The properties of a video player. */
type Player = Readonly<Record<string, unknown>>;

/**
 * The audio session of a simulated phone, which all parts of the app share. Voice chat needs it for hearing and
 * recording, but video players take it over: on iOS as soon as they exist, unless the app has forbidden it at its
 * launch; on Android when they play, unless each has `disableFocus`.
 */
export class AudioSession {
  private isInRoom = false;
  private players: readonly Player[] = [];
  private isForbidden = false;
  /** The headphones were pulled out: nobody expects a room to talk aloud then, unless they take part. */
  isUnplugged = false;
  constructor(
    private readonly isIOS: boolean,
    private readonly onFault: (error: Error) => void,
  ) {}

  /** The method that the video library's `PublicAudioSessionManager` has on iOS. */
  setIsAudioSessionManagementDisabled(isDisabled: boolean): void {
    this.isForbidden = isDisabled;
  }
  enterRoom(): void {
    this.isInRoom = true;
    this.check();
  }
  exitRoom(): void {
    this.isInRoom = false;
  }
  /** Called after each rendering with the visible players. */
  follow(players: readonly Player[]): void {
    this.players = players;
    this.check();
  }

  private check(): void {
    const takes = ({ paused, disableFocus }: Player) => (this.isIOS ? !this.isForbidden : !paused && !disableFocus);
    if (this.isInRoom && this.players.some(takes)) this.onFault(new Error('A player has taken the sound of the room'));
  }
}
