import { restartApp } from '../../../ui/device/restart';
import { EvaluateModal } from './EvaluateModal';
import { GuideModal } from './GuideModal';
import { CircleInstructionsModal, ModalWithImage, VideoSwipeModal } from './instructions';
import {
  AppStartErrorModal,
  CheerModal,
  CreateCircleModal,
  DescriptionModal,
  ExchangeCodeModal,
  HotReloadModal,
  PokeModal,
} from './notices';
import { RewardsModal } from './RewardsModal';
import { endQuestion, UpdateModal } from './UpdateModal';

export { ModalHost } from './ModalHost';

/** The dialogs for the whole app; features have their own in addition. */
export const modals = {
  poke: { Comp: PokeModal, props: [] },
  createCircle: { Comp: CreateCircleModal, props: ['title', 'content', 'btnTitle'] },
  cheer: { Comp: CheerModal },
  appStartError: { Comp: AppStartErrorModal, anywhere: true, leave: () => {} },
  candyDes: { Comp: DescriptionModal },
  hotReload: {
    Comp: HotReloadModal,
    anywhere: true,
    leave: (hide: () => void) => {
      if (restartApp()) hide();
    },
  },
  exchangeCode: { Comp: ExchangeCodeModal },
  appUpdate: { Comp: UpdateModal, anywhere: true, replaced: endQuestion },
  evaluate: { Comp: EvaluateModal, hide: 'close', anywhere: true, waits: true },
  guide: { Comp: GuideModal, waits: true },
  taskRewards: { Comp: RewardsModal },
  modalWithImage: { Comp: ModalWithImage, props: ['title', 'content'] },
  circleIns: { Comp: CircleInstructionsModal },
  videoSwipe: { Comp: VideoSwipeModal, hide: 'close' },
} as const;
