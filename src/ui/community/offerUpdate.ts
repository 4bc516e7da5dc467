import { G } from '../../framework';
import { modal } from '../panels/modal';

const FOR_FEATURE = 2;

/** The installed app is too old for a feature; `from` names the feature for the statistics. */
export const offerUpdate = (from?: 'goParty' | 'openParty' | 'playPag' | 'recharge' | 'thirdLogin'): void =>
  void modal.show('appUpdate', { type: FOR_FEATURE, from });

/** The same for a feature that the native side lacks. */
export function offerUpdateFor(ability: string): void {
  G.bizInfoCtrl.setData({ missEventName: ability });
  offerUpdate();
  G.biCommunity.event('pakage_update', { pakage_update_type: FOR_FEATURE, action_name: ability });
}
