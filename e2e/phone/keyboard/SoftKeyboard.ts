import type { Device } from '../device';

/** Android's modes of a window with a keyboard, and the flag that it adds when the user returns to the app. */
const ADJUST_RESIZE = 0x10;
const ADJUST_NOTHING = 0x30;
const IS_RETURN = 0x100;

interface Surroundings {
  device: Device;
  emit(event: string, news: object): void;
  /** The keyboard or the system's buttons cover that much of the window's foot now. */
  onCover(height: number): void;
}

/** The keyboard on the screen. It covers the foot of the window, which keeps its size. */
export class SoftKeyboard {
  isUp = false;
  /** Of Android's window, as the application has set it. */
  mode = ADJUST_RESIZE;
  constructor(private readonly around: Surroundings) {}

  /** Android's buttons, to which the touches there belong. Gestures leave them to the app. */
  get buttons(): number {
    const { platform, hasButtons, bars } = this.around.device;
    return platform === 'android' && hasButtons ? bars.bottom : 0;
  }
  show(isUp: boolean): void {
    if (isUp === this.isUp) return;
    this.isUp = isUp;
    const { device, emit, onCover } = this.around;
    const { width, height, keyboard, bars, platform } = device;
    onCover(isUp ? keyboard : this.buttons);
    const isAndroid = platform === 'android';
    const place = {
      screenX: 0,
      screenY: isUp ? this.edge : height,
      width,
      // Android reports the height above its own bar, and none once the keyboard is closed.
      height: isAndroid ? (isUp ? keyboard - bars.bottom : 0) : keyboard,
    };
    for (const time of isAndroid ? ['Did'] : ['Will', 'Did'])
      emit(`keyboard${time}${isUp ? 'Show' : 'Hide'}`, { duration: 0, endCoordinates: place });
  }
  /** Where React Native believes it to begin: it recognises the mode "nothing" only without the flag. */
  private get edge(): number {
    const { height, keyboard, bars } = this.around.device;
    return this.mode === (ADJUST_NOTHING | IS_RETURN) ? height - bars.bottom : height - keyboard;
  }
  /** The user returns to the app through the launcher. */
  comeBack(): void {
    this.mode |= IS_RETURN;
  }
}
