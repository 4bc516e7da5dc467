import type { Foreground } from '../Foreground';

const schemeOf = (address: string): string => address.replace(/:.*$/s, '');

/** The addresses that the app hands to the system, which opens them in other apps. The user comes back by themselves. */
export class Links {
  readonly opened: string[] = [];
  /** What the apps on this phone open. */
  readonly installed = new Set(['http', 'https', 'mailto', 'market']);
  /** What the app's manifest names: of any other, systems say that nothing opens it. */
  readonly declared = new Set(['http', 'https']);
  constructor(
    private readonly isIOS: boolean,
    private readonly foreground: Foreground,
    private readonly openSettings: () => void,
  ) {}

  async open(address: string): Promise<boolean> {
    if (!this.installed.has(schemeOf(address))) throw new Error(`Could not open URL '${address}'`);
    this.opened.push(address);
    this.foreground.leave();
    return true;
  }
  /** React Native's module, which has another name on each system. */
  get modules(): Readonly<Record<string, object>> {
    const module = {
      getInitialURL: async () => null,
      canOpenURL: async (address: string) => {
        const scheme = schemeOf(address);
        return this.installed.has(scheme) && this.declared.has(scheme);
      },
      openURL: (address: string) => this.open(address),
      openSettings: async () => this.openSettings(),
    };
    return { [this.isIOS ? 'LinkingManager' : 'IntentAndroid']: module };
  }
}
