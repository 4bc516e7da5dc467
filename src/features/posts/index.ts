import { G } from '../../framework';
import { followChanges } from './changes';
import { voicePlayer } from './voice/VoicePlayer';

export { CPostImage } from './card/Pictures';
export { CPost } from './card/PostCard';
export { PraiseBtn } from './card/PraiseBtn';
export { CommentModal } from './comments/CommentModal';
export { PostListType } from './feed/feeds';
export { PostListView } from './feed/PostListView';
export { getForwardContent } from './forward/ForwardTrend';
export { reportClick as clickPostBICommon, transformTopics } from './post';
export { Square } from './square/Square';
export { getImage } from './text/html';
export { PostRichText } from './text/PostRichText';
export { EmojiReportUtil } from './text/stickers';
export { getTranslateAsync, getTranslateObjAsync, getTranslateResult } from './translation';
export { CFloatVoicePlayer } from './voice/CFloatVoicePlayer';
export { VoicePlayBtn } from './voice/VoicePlayBtn';

export function install(): void {
  followChanges();
  voicePlayer.connect();
  G.moduleMgr.register('PostDetail', {
    load: () => import('./detail/PostDetail'),
    useShell: true,
    sample: () => ({ data: { id: 1 } }),
  });
  G.moduleMgr.register('Forward', {
    load: () => import('./forward/Forward'),
    useShell: true,
    sample: () => ({ data: { id: 1, content: 'A post', type: 1 } }),
  });
  G.moduleMgr.register('Publish', { load: () => import('./publish/Publish'), routeOptions: { gestureEnabled: false } });
}
