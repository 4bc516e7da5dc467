import * as chat from '../features/chat';
import * as circles from '../features/circles';
import * as earnings from '../features/earnings';
import * as friends from '../features/friends';
import * as gifts from '../features/gifts';
import * as identity from '../features/identity';
import * as intimacy from '../features/intimacy';
import * as match from '../features/match';
import * as media from '../features/media';
import * as miniapps from '../features/miniapps';
import * as party from '../features/party';
import * as posts from '../features/posts';
import * as profile from '../features/profile';
import * as rankings from '../features/rankings';
import * as room from '../features/room';
import * as search from '../features/search';
import * as settings from '../features/settings';
import * as sharing from '../features/sharing';
import * as stars from '../features/stars';
import * as stickers from '../features/stickers';
import * as tasks from '../features/tasks';
import * as wall from '../features/wall';
import * as wallet from '../features/wallet';
import * as ui from '../ui/published';

/** The features that are loaded during the login, in the order in which they are installed. */
export const laterDoors = {
  ui,
  profile,
  posts,
  circles,
  gifts,
  party,
  chat,
  room,
  wallet,
  identity,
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
  sharing,
  miniapps,
  intimacy,
};
