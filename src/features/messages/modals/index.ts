/*
 * Registers each modal under the name by which it is asked for, together with the options that
 * differ from one modal to the next. Nothing is registered on import, so installModals has to run
 * before a modal is requested by name.
 */
import { restartApp } from '../restart';
import { EvaluateModal } from './EvaluateModal';
import { GuideModal } from './GuideModal';
import { CircleInstructionsModal, ModalWithImage, VideoSwipeModal } from './instructions';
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
import { PostOperationSheet } from './postOperations/PostOperationSheet';
import { RewardsModal } from './RewardsModal';
import { UpdateModal } from './UpdateModal';

export { ModalHost } from './ModalHost';
export { type ModalEntry, type ModalProps, modal, registerModal } from './modal';

export function installModals(): void {
  registerModal('poke', { Comp: PokeModal, props: [] });
  registerModal('createCircle', { Comp: CreateCircleModal, props: ['title', 'content', 'btnTitle'] });
  registerModal('cheer', { Comp: CheerModal });
  // This leave does nothing and so hides nothing, unlike the one of hotReload.
  registerModal('appStartError', { Comp: AppStartErrorModal, leave: () => {} });
  registerModal('candyDes', { Comp: DescriptionModal });
  // Hides the modal only if restartApp returns a truthy value; otherwise the notice stays, and the
  // restart can be tried again.
  registerModal('hotReload', { Comp: HotReloadModal, leave: (hide) => restartApp() && hide() });
  registerModal('exchangeCode', { Comp: ExchangeCodeModal });
  registerModal('appUpdate', { Comp: UpdateModal });
  registerModal('evaluate', { Comp: EvaluateModal, hide: 'close' });
  registerModal('guide', { Comp: GuideModal });
  registerModal('taskRewards', { Comp: RewardsModal });
  registerModal('modalWithImage', { Comp: ModalWithImage, props: ['title', 'content'] });
  registerModal('circleIns', { Comp: CircleInstructionsModal });
  registerModal('postOperation', { Comp: PostOperationSheet, hide: 'close' });
  registerModal('videoSwipe', { Comp: VideoSwipeModal, hide: 'close' });
}
