import { useNavigation } from '@react-navigation/native';
import { G } from '../../framework';
import { useBackOnline } from '../device/useBackOnline';

/** Runs whenever the page comes to the front, and when the phone is online again while it is there. */
export function useFresh(renew: () => void): void {
  const navigation = useNavigation();
  G.usePageFocus(renew);
  useBackOnline(() => {
    if (navigation.isFocused()) renew();
  });
}
