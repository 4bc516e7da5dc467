import type { StylesOf } from '../ui/door';
import type { doors } from './doors';
import type { laterDoors } from './laterDoors';

/** Every style that has a name: a misspelt one doesn't compile. */
export type StyleName = StylesOf<typeof doors> | StylesOf<typeof laterDoors>;
