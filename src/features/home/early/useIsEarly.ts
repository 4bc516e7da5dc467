import { useData } from '../../../framework/rx';
import { lastHome } from './lastHome';

/** Nobody is logged in yet: nothing may be asked of the servers, and presses wait. */
export function useIsEarly(): boolean {
  useData(lastHome.state, ['isEarly']);
  return !!lastHome.state.data.isEarly;
}
