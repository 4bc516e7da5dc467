import { useNavigation } from '@react-navigation/native';
import { G, ke } from '../../framework';
import { useListener } from '../../framework/rx';

/** Runs whenever the page comes to the front, and again when the connection comes back while it is there. */
export function useFresh(renew: () => void): void {
  const navigation = useNavigation();
  G.usePageFocus(renew);
  useListener(ke.emitter, ['NETWORK_CHANGE'], (isConnected: boolean) => {
    if (isConnected && navigation.isFocused()) renew();
  });
}
