import { useHear } from '../../framework/rx';

/** Runs whenever the phone is online again, and some time after servers have been silent for a moment. */
export function useBackOnline(run: () => void): void {
  useHear({
    NETWORK_CHANGE: (isConnected) => {
      if (isConnected) run();
    },
    SERVERS_ANSWER: run,
  });
}
