import { useData } from '../../../framework/rx';
import { lastHome } from '../../../model/storage/lastHome';

/** Whether the login is still running: requests are impossible, and presses have to wait. */
export function useIsLoggingIn(): boolean {
  useData(lastHome.state, ['isEarly']);
  return !!lastHome.state.data.isEarly;
}
