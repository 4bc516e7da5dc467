/** How a player of the video library is set. */
type Player = Readonly<Record<string, unknown>>;

/**
 * The sound of a phone, one for the whole application. A room needs it to hear and to record, and players of the video
 * library take it away: on iOS as soon as they are there, unless the application has forbidden it at its launch; on
 * Android when they play, unless each is told not to.
 */
export class AudioSession {
  private isInRoom = false;
  private players: readonly Player[] = [];
  private isForbidden = false;
  constructor(
    private readonly isIOS: boolean,
    private readonly onFault: (error: Error) => void,
  ) {}

  /** What `PublicAudioSessionManager` offers applications on iOS. */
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
  /** Those on the screen, after each drawing. */
  follow(players: readonly Player[]): void {
    this.players = players;
    this.check();
  }

  get isPlaying(): boolean {
    return this.players.some(({ paused }) => !paused);
  }

  private check(): void {
    const takes = ({ paused, disableFocus }: Player) => (this.isIOS ? !this.isForbidden : !paused && !disableFocus);
    if (this.isInRoom && this.players.some(takes)) this.onFault(new Error('A player has taken the sound of the room'));
  }
}
