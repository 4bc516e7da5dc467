import { G } from '../../framework';
import { PersonalInfoCtrl } from '../../model';

export function install(): void {
  G.moduleMgr.register('CPersonalPage', {
    load: () => import('./PersonPage'),
    useShell: true,
    // Each visit is a page of its own: from somebody's friends the way back leads over each of them.
    idOf: ({ $paramsId }) => ($paramsId === undefined ? undefined : String($paramsId)),
    sample() {
      const ctrl = new PersonalInfoCtrl();
      ctrl.setData({ id: G.accCtrl.data.id, fansCount: 3, followCount: 5 });
      ctrl.accountInfoCtrl = G.accCtrl.accountInfoCtrl;
      return { ctrl };
    },
  });
}
