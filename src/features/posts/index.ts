import { G } from '../../framework';
import { followChanges } from './changes';
import { DraftMenu } from './publish/DraftMenu';
import { publisher } from './publish/Publisher';
import { voicePlayer } from './voice/VoicePlayer';

export { CPostImage } from './card/Pictures';
export { CPost } from './card/PostCard';
export { PraiseBtn } from './card/PraiseBtn';
export { CommentModal } from './comments/CommentModal';
export { PostListType } from './feed/feeds';
export { PostListView } from './feed/PostListView';
export { getForwardContent } from './forward/ForwardTrend';
export { reportClick as clickPostBICommon, transformTopics } from './post';
export { PublishTipsBar } from './publish/PublishTipsBar';
export * from './published';
export { getImage } from './text/html';
export { PostRichText } from './text/PostRichText';
export { EmojiReportUtil } from './text/stickers';
export { getTranslateAsync, getTranslateObjAsync, getTranslateResult } from './text/translation';
export { CFloatVoicePlayer } from './voice/CFloatVoicePlayer';
export { VoicePlayBtn } from './voice/VoicePlayBtn';

export function install(): void {
  followChanges();
  voicePlayer.connect();
  publisher.connect();
  G.registerModal('draftMenu', { Comp: DraftMenu, hide: 'close' });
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
  const video = { videoUrl: 'custom/clip/360x640/evening.webm', coverPhotoUrl: 'custom/scene/360x640/81.svg' };
  G.moduleMgr.register('VideoDetail', {
    load: () => import('./video/VideoDetail'),
    useShell: true,
    sample: () => ({ data: { id: 41, createAccountId: 10001, type: 5, video } }),
  });
  G.moduleMgr.register('VideoDetailForChat', {
    load: () => import('./video/VideoDetailForChat'),
    useShell: true,
    sample: () => ({ data: video }),
  });
  const pickers = {
    CircleSelect: () => import('./publish/pickers/CircleSelect'),
    SortSelect: () => import('./publish/pickers/SortSelect'),
    TopicSelect: () => import('./publish/pickers/TopicSelect'),
  };
  const choices = () => ({ category: ['News', 'Guides'].map((name, at) => ({ id: at + 1, name })), callback() {} });
  for (const [name, load] of Object.entries(pickers)) {
    G.moduleMgr.register(name, { load, useShell: true, sample: choices });
  }
  const columns = {
    Notices: () => import('./columns/Notices'),
    HotActivity: () => import('./columns/HotActivity'),
    Raiders: () => import('./columns/Raiders'),
  };
  const sample = () => ({ circleId: 6, columnId: 12, categoryId: 4, type: 3, title: 'Column' });
  for (const [name, load] of Object.entries(columns)) G.moduleMgr.register(name, { load, useShell: true, sample });
  G.moduleMgr.register('Publish', { load: () => import('./publish/Publish'), routeOptions: { gestureEnabled: false } });
}
