import type { ModalsOf } from '../ui/door';
import type { doors } from './doors';
import type { laterDoors } from './laterDoors';

/** Every dialog that can be opened by name. */
export type Modals = ModalsOf<typeof doors> & ModalsOf<typeof laterDoors>;
