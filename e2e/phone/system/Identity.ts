import type { Offered } from '../application/abilities';
import type { Foreground } from '../Foreground';
import type { Permissions } from './Permissions';

/** What the user does when they are asked who they are; after "silent" they are back, but the app never gets an answer. */
export type Proof = 'passed' | 'cancel' | 'silent';

const THINK_MS = 300;
const NO_CAMERA = 2;
const CANCELLED = -1;

/** The face check and the payment app with the user's account, in China. */
export class Identity {
  proof: Proof = 'passed';
  /** How often they were asked and are back. */
  visits = 0;
  constructor(
    private readonly isIOS: boolean,
    private readonly permissions: Permissions,
    private readonly foreground: Foreground,
  ) {}

  get abilities(): Pick<Offered, 'face_recognition' | 'oauth'> {
    const face: Offered['face_recognition'] = {
      wangyi: {
        recognition: async () => {
          if (!(await this.permissions.ask('camera'))) return { status: 0, code: NO_CAMERA };
          const isPassed = await this.visit();
          return isPassed ? { status: 1, token: 'passed' } : { status: 0, code: CANCELLED };
        },
      },
    };
    return { face_recognition: face, ...(!this.isIOS && { oauth: { zhifubao: { simpleOAuth: () => this.logIn() } } }) };
  }
  private async logIn(): Promise<never> {
    const told = (await this.visit())
      ? { result_code: 'SUCCESS', auth_code: 'passed', authStatus: '1' }
      : { result_code: 'CANCELLED', auth_code: '' };
    // Android's answer has its fields one level deeper than the type says.
    return { data: { mMap: told } } as never;
  }
  private async visit(): Promise<boolean> {
    const { proof } = this;
    this.foreground.cover();
    await new Promise((done) => setTimeout(done, THINK_MS));
    this.foreground.comeBack();
    this.visits++;
    if (proof === 'silent') await new Promise(() => {});
    return proof === 'passed';
  }
}
