import * as data from '../data';
import * as chat from '../features/chat';
import * as circles from '../features/circles';
import * as earnings from '../features/earnings';
import * as friends from '../features/friends';
import * as gallery from '../features/gallery';
import * as gifts from '../features/gifts';
import * as home from '../features/home';
import * as intimacy from '../features/intimacy';
import * as login from '../features/login';
import * as match from '../features/match';
import * as media from '../features/media';
import * as messages from '../features/messages';
import * as miniapps from '../features/miniapps';
import * as party from '../features/party';
import * as posts from '../features/posts';
import * as profile from '../features/profile';
import * as rankings from '../features/rankings';
import * as room from '../features/room';
import * as roomDialogs from '../features/roomDialogs';
import * as search from '../features/search';
import * as settings from '../features/settings';
import * as sharing from '../features/sharing';
import * as stars from '../features/stars';
import * as stickers from '../features/stickers';
import * as tasks from '../features/tasks';
import * as wall from '../features/wall';
import * as wallet from '../features/wallet';
import type { Published } from '../framework/door';
import * as model from '../model';
import * as ui from '../ui';
import * as navigation from './navigation';
import type { Running } from './running';
import * as shell from './shell';
import * as start from './start';

/** Every folder that publishes into `G`, in the order in which they install. */
export const doors = {
  data,
  model,
  ui,
  messages,
  shell,
  navigation,
  start,
  login,
  home,
  profile,
  posts,
  circles,
  gifts,
  party,
  chat,
  room,
  wallet,
  earnings,
  search,
  friends,
  settings,
  match,
  wall,
  stars,
  tasks,
  rankings,
  stickers,
  media,
  roomDialogs,
  gallery,
  sharing,
  miniapps,
  intimacy,
};

export type App = Published<typeof doors> & Running;
