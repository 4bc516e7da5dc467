import * as data from '../data';
import * as dialogs from '../features/dialogs';
import * as home from '../features/home';
import * as login from '../features/login';
import type { Published } from '../framework/door';
import * as model from '../model';
import * as ui from '../ui/published';
import type { laterDoors } from './laterDoors';
import * as navigation from './navigation';
import type { Running } from './running';
import * as shell from './shell';
import * as start from './start';

/** The folders that stand before the first screen does, in the order in which they install. */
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

/** Everything that is published into `G`. */
export type App = Published<typeof doors> & Published<typeof laterDoors> & Running;
