import { MODERATOR } from '../../../data/config/accounts';
import { POST_STATUS } from '../../../data/config/posts';
import type { CircleRights } from '../../../data/records/posts';
import { type Id, isSame } from '../../../model/ids';

export type Operation =
  | 'share'
  | 'collect'
  | 'shield'
  | 'personalShield'
  | 'del'
  | 'top'
  | 'essence'
  | 'recommend'
  | 'report'
  | 'sinkPost'
  | 'postEssence'
  | 'postTop';

export interface OperatedPost {
  id?: Id;
  createAccountId?: Id;
  /** 3 blocked, 5 hidden. */
  status?: number;
  isTop?: number | boolean;
  isEssence?: number | boolean;
  isRecommend?: number | boolean;
  isCollection?: number | boolean;
  circleId?: Id;
  gambitIdList?: readonly Id[];
  title?: string;
  content?: string;
  photo?: unknown;
  video?: unknown;
  voice?: unknown;
  circleAuthorityVo?: CircleRights;
}

export interface Viewer {
  accountId?: Id;
  /** 1 for moderators. */
  accountType?: number;
}

export interface MenuPlace {
  /** On the pages "Detail" and "Circle" the circle's rights are known. */
  from?: string;
  circle?: { isMine?: number; type?: number };
}

const OWN_CIRCLE: Readonly<Record<number, readonly Operation[]>> = {
  0: ['share', 'collect', 'shield', 'del', 'sinkPost', 'top', 'essence', 'recommend'],
  1: ['share', 'collect', 'del', 'top', 'essence'],
};

/** Pinned, a hidden post would take up one of few places, and nobody else would see it. */
const isForNothing = (operation: Operation, { status, isTop }: OperatedPost): boolean =>
  (operation === 'top' || operation === 'postTop') && status === POST_STATUS.sunk && !isTop;

/** The actions that the viewer may take, in display order. */
export const operationsOf = (post: OperatedPost, viewer: Viewer, place: MenuPlace): readonly Operation[] =>
  rightsTo(post, viewer, place).filter((operation) => !isForNothing(operation, post));

function rightsTo(post: OperatedPost, viewer: Viewer, { from = '', circle }: MenuPlace): readonly Operation[] {
  const isOwn = isSame(viewer.accountId, post.createAccountId);
  const isModerator = viewer.accountType === MODERATOR;
  const knowsCircle = ['Detail', 'Circle'].includes(from);
  const ownCircle = circle?.isMine === 1 && circle.type !== undefined ? OWN_CIRCLE[circle.type] : undefined;
  if (knowsCircle && isModerator) return OWN_CIRCLE[0] ?? [];
  // Managers hide posts, and only the menu tells the owner that one is hidden.
  if (knowsCircle && ownCircle)
    return post.status === POST_STATUS.sunk ? [...new Set([...ownCircle, 'sinkPost' as const])] : ownCircle;

  const { isSmallCircleAdmin, isManageCreate } = post.circleAuthorityVo ?? {};
  const isAdmin = knowsCircle && !!isSmallCircleAdmin;
  const all: (Operation | false)[] = [
    'share',
    'collect',
    isAdmin && !isManageCreate && 'sinkPost',
    isAdmin && 'postEssence',
    isAdmin && 'postTop',
    isModerator && !isOwn && 'shield',
    (isModerator || isOwn) && 'del',
    !isOwn && 'report',
    !isOwn && 'personalShield',
  ];
  return all.filter((operation) => operation !== false);
}
