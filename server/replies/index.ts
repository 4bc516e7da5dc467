import type { Router } from '../router';
import { account } from './account';
import { company } from './company';
import { earnings } from './earnings';
import { gifts } from './gifts';
import { growth } from './growth';
import { home } from './home';
import { login } from './login';
import { media } from './media';
import { payment } from './payment';
import { people } from './people';
import { playing } from './playing';
import { posts } from './posts';
import { preferences } from './preferences';
import { rankings } from './rankings';
import { rooms } from './rooms';
import { settings } from './settings';
import { start } from './start';
import { uploads } from './uploads';

/** One file a feature; each says which paths it answers. */
export const REPLIES: readonly ((router: Router) => void)[] = [
  start,
  account,
  login,
  home,
  payment,
  people,
  preferences,
  growth,
  gifts,
  earnings,
  rooms,
  playing,
  posts,
  rankings,
  company,
  uploads,
  settings,
  media,
];
