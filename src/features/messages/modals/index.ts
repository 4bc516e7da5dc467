import { restartApp } from '../restart';
import { registerModal } from './modal';
import {
  AppStartErrorModal,
  CheerModal,
  CreateCircleModal,
  DescriptionModal,
  ExchangeCodeModal,
  HotReloadModal,
  PokeModal,
} from './notices';

export { ModalHost } from './ModalHost';
export { type ModalEntry, type ModalProps, modal, registerModal } from './modal';

export function installModals(): void {
  registerModal('poke', { Comp: PokeModal, props: [] });
  registerModal('createCircle', { Comp: CreateCircleModal, props: ['title', 'content', 'btnTitle'] });
  registerModal('cheer', { Comp: CheerModal });
  registerModal('appStartError', { Comp: AppStartErrorModal, leave: () => {} });
  registerModal('candyDes', { Comp: DescriptionModal });
  registerModal('hotReload', { Comp: HotReloadModal, leave: (hide) => restartApp() && hide() });
  registerModal('exchangeCode', { Comp: ExchangeCodeModal });
}
