import type { Router } from '../router';
import { account } from './account';
import { home } from './home';
import { login } from './login';
import { payment } from './payment';
import { start } from './start';

/** One file a feature; each says which paths it answers. */
export const REPLIES: readonly ((router: Router) => void)[] = [start, account, login, home, payment];
