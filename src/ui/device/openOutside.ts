import { Linking } from 'react-native';
import { G, ke } from '../../framework';

/** Opens an address in another app, and tells the user if there is none for it. */
export async function openOutside(address: string, failure = G.LANG.no_app_for_address): Promise<void> {
  try {
    await Linking.openURL(address);
  } catch (error) {
    G.log.warn('Nothing has opened an address', error);
    ke.MSG.show(failure);
  }
}
