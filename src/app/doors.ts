import * as data from '../data';
import * as dialogs from '../features/dialogs';
import * as home from '../features/home';
import * as login from '../features/login';
import * as model from '../model';
import type { Published } from '../ui/door';
import * as ui from '../ui/publishedEarly';
import type { laterDoors } from './laterDoors';
import * as navigation from './navigation';
import type { Running } from './running';
import * as shell from './shell';
import * as start from './start';

/** The features that are loaded before the first screen, in the order in which they are installed. */
export const doors = {
  data,
  model,
  ui,
  dialogs,
  shell,
  navigation,
  start,
  login,
  home,
};

/** The type of `G`. */
export type App = Published<typeof doors> & Published<typeof laterDoors> & Running;
