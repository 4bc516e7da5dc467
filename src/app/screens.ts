import type { TabRoute } from '../features/home/tabs/table';
import type { ScreensOf } from '../ui/door';
import type { Params } from '../ui/screen';
import type { doors } from './doors';
import type { laterDoors } from './laterDoors';

type Registered = ScreensOf<typeof doors> & ScreensOf<typeof laterDoors>;
/** Every screen that can be opened by name, including the main tabs. */
export type ScreenName = (keyof Registered & string) | TabRoute;

type PropsOf<Entry> = Entry extends { load: () => Promise<{ default: (props: infer Props) => unknown }> }
  ? Props
  : unknown;
type GivenTo<Props> = Props extends { route: { params: infer Given } }
  ? Given
  : Props extends { route?: { params?: infer Given } }
    ? unknown extends Given
      ? undefined
      : Given
    : undefined;
/** The parameters that a screen declares. */
export type ParamsOf<Name extends ScreenName> = Name extends keyof Registered
  ? GivenTo<PropsOf<Registered[Name]>>
  : Params | undefined;

type Done = (error?: unknown) => void;
type Nothing = Record<never, never>;
/** The arguments after the name; a screen that requires parameters can't be opened without them. */
export type Opening<Name extends ScreenName> =
  Nothing extends ParamsOf<Name>
    ? [options?: Done | { param?: ParamsOf<Name>; cb?: Done }]
    : undefined extends ParamsOf<Name>
      ? [options?: Done | { param?: ParamsOf<Name> | Nothing; cb?: Done }]
      : [options: { param: ParamsOf<Name>; cb?: Done }];
