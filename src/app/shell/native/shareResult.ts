import { G, ke } from '../../../framework';
import type { AskedWith } from '../../../host/requests';

/** The host's answer to "systemShare"; "1" means shared. */
export interface ShareAnswer {
  data?: { shareState?: string };
}

/** What is being shared; set by the share panels before they open the system's share dialog. */
interface ShareContext {
  /** A post, a room, or "game". */
  id?: number | string;
  isInviteGame?: boolean;
  chatRoomId?: number | string;
  forwardCount?: number;
}

/** Android's share dialog answers before the app is in the foreground again. */
const ANDROID_RETURN_MS = 5000;

const current = (): ShareContext | null | undefined => G.bizInfoCtrl.data.systemShareData as ShareContext | null;
/** Another share may have started in the meantime. */
const forget = (context: ShareContext): void => {
  if (current() === context) G.bizInfoCtrl.setData({ systemShareData: null });
};

function answerInvitation(context: ShareContext, isShared: boolean, text: string): void {
  forget(context);
  ke.setTimeout(
    () => {
      ke.send('ShareResult_Game', isShared);
      if (context.id === 'game') ke.MSG.show(text);
    },
    ke.SYS.isIOS ? 0 : ANDROID_RETURN_MS,
  );
}

/** Reports the share to the server; a failure is none of the user's business. */
function recordShare(context: ShareContext): void {
  const { id, chatRoomId, forwardCount = 0 } = context;
  const announce = (): void => {
    ke.send('PUBLISH_SUCCESS', { isForward: true });
    forget(context);
  };
  if (!ke.SYS.isIOS) ke.send('AndroidExternalShareSuccess');
  if (chatRoomId) {
    G.APIClient.forwardPostShareCreate({ roomId: id }).then(announce, ke.quietly);
    return;
  }
  const recorded = (): void => {
    announce();
    ke.send('UPDATE_POST_LIST_ITEM', { operation: 'forward', item: { id, forwardCount: forwardCount + 1 } });
  };
  G.postListMgr?.createSharePost?.({ postId: id, type: 1 }, recorded, ke.quietly);
}

export const SystemShareUtil = {
  /** Opens the system's share dialog. One that doesn't open is told like one that was closed. */
  open(sheet: AskedWith<'systemShare'>): void {
    ke.host()
      .request('systemShare', sheet)
      .catch(() => SystemShareUtil.handlSystemShareState({}));
  },
  handlSystemShareState({ data }: ShareAnswer): void {
    const isShared = data?.shareState === '1';
    const text = isShared ? G.LANG.post_shareType_state_success : G.LANG.post_shareType_state_fail;
    const context = current();
    G.isPartyPanelOpen = false;
    if (context?.isInviteGame) return answerInvitation(context, isShared, text);
    if (!isShared) G.biCommunity.event('share_fail');
    else if (context) recordShare(context);
    ke.MSG.show(text);
  },
};
