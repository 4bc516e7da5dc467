import { G } from '../../framework';
import { followChanges } from './changes';
import { DraftMenu } from './publish/DraftMenu';
import { publisher } from './publish/Publisher';
import { voicePlayer } from './voice/VoicePlayer';

export { LikeButton as PraiseBtn } from './card/LikeButton';
export { Pictures as CPostImage } from './card/Pictures';
export { PostCard as CPost } from './card/PostCard';
export { CommentModal } from './comments/CommentModal';
export { PostListType } from './feed/feeds';
export { PostListView } from './feed/PostListView';
export { getForwardContent } from './forward/ForwardTrend';
export { picturesOf, reportClick as clickPostBICommon, transformTopics } from './post';
export { PublishTipsBar } from './publish/PublishTipsBar';
export * from './published';
export { PostRichText } from './text/PostRichText';
export { EmojiReportUtil } from './text/stickers';
export { getTranslateAsync, getTranslateObjAsync, getTranslateResult, translateOrTell } from './text/translation';
export { FloatingPlayer as CFloatVoicePlayer } from './voice/FloatingPlayer';
export { VoiceButton as VoicePlayBtn } from './voice/VoiceButton';

const VIDEO = { videoUrl: 'custom/clip/432x768/evening.webm', coverPhotoUrl: 'custom/scene/600x800/dusk.jpg' };
const choices = () => ({ category: ['News', 'Guides'].map((name, at) => ({ id: at + 1, name })), callback() {} });
const column = () => ({ circleId: 6, columnId: 12, categoryId: 4, type: 3, title: 'Column' });
/** Each with the parameters with which the tour of all screens opens it. */
const SCREENS = {
  PostDetail: [() => import('./detail/PostDetail'), () => ({ data: { id: 1 } })],
  Forward: [() => import('./forward/Forward'), () => ({ data: { id: 1, content: 'A post', type: 1 } })],
  VideoDetail: [
    () => import('./video/VideoDetail'),
    () => ({ data: { id: 41, createAccountId: 10001, type: 5, video: VIDEO } }),
  ],
  VideoDetailForChat: [() => import('./video/VideoDetailForChat'), () => ({ data: VIDEO })],
  CircleSelect: [() => import('./publish/pickers/CircleSelect'), choices],
  SortSelect: [() => import('./publish/pickers/SortSelect'), choices],
  TopicSelect: [() => import('./publish/pickers/TopicSelect'), choices],
  Notices: [() => import('./columns/Notices'), column],
  HotActivity: [() => import('./columns/HotActivity'), column],
  Raiders: [() => import('./columns/Raiders'), column],
} as const;

/** Asked before the composer opens; tells the user what is in the way. */
export const mayWritePost = (): boolean => publisher.isFree();

export const modals = { draftMenu: { Comp: DraftMenu, hide: 'close' } } as const;

export function install(): void {
  followChanges();
  voicePlayer.connect();
  publisher.connect();
  for (const [name, [load, sample]] of Object.entries(SCREENS)) {
    G.moduleMgr.register(name, { load, sample, useShell: true });
  }
  G.moduleMgr.register('Publish', { load: () => import('./publish/Publish'), routeOptions: { gestureEnabled: false } });
}
