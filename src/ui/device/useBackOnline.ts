import { useHear } from '../../framework/rx';

/** Runs whenever the phone is online again. */
export function useBackOnline(run: () => void): void {
  useHear({
    NETWORK_CHANGE: (isConnected) => {
      if (isConnected) run();
    },
  });
}
