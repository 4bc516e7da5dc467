import type { Router } from '../router';
import { account } from './account';
import { cards } from './cards';
import { circles } from './circles';
import { comments } from './comments';
import { conversations } from './conversations';
import { earnings } from './earnings';
import { events } from './events';
import { feedPages } from './feedPages';
import { friends } from './friends';
import { gameCircle } from './gameCircle';
import { gifts } from './gifts';
import { growth } from './growth';
import { home } from './home';
import { identity } from './identity';
import { intimacy } from './intimacy';
import { login } from './login';
import { matches } from './matches';
import { music } from './music';
import { notices } from './notices';
import { onePost } from './onePost';
import { partyPages } from './partyPages';
import { payment } from './payment';
import { people } from './people';
import { platform } from './platform';
import { playing } from './playing';
import { posts } from './posts';
import { profile } from './profile';
import { providers } from './providers';
import { rankings } from './rankings';
import { reports } from './reports';
import { rooms } from './rooms';
import { search } from './search';
import { settings } from './settings';
import { stars } from './stars';
import { start } from './start';
import { teenagers } from './teenagers';
import { topics } from './topics';
import { uploads } from './uploads';

/** The replies of all features; each file registers its own paths. */
export const REPLIES: readonly ((router: Router) => void)[] = [
  start,
  account,
  platform,
  providers,
  identity,
  login,
  home,
  payment,
  people,
  growth,
  gifts,
  earnings,
  events,
  rooms,
  music,
  playing,
  posts,
  rankings,
  matches,
  stars,
  cards,
  intimacy,
  uploads,
  settings,
  teenagers,
  reports,
  circles,
  gameCircle,
  topics,
  feedPages,
  onePost,
  comments,
  search,
  friends,
  notices,
  conversations,
  partyPages,
  profile,
];
