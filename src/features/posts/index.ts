import { ke } from '../../framework';
import type { ScreenTable } from '../../ui/screen';
import { followChanges } from './changes';
import { PostOperationSheet } from './operations/PostOperationSheet';
import { DraftMenu } from './publish/DraftMenu';
import { deleteLeftFiles } from './publish/leftFiles';
import { publisher } from './publish/Publisher';
import { voicePlayer } from './voice/VoicePlayer';

export { PostListType } from '../../data/config/posts';
export { getTranslateAsync, getTranslateResult, translateOrTell } from '../../ui/texts/translation';
export { PostListView } from './feed/PostListView';
export { picturesOf } from './post';
export { PublishTipsBar } from './publish/PublishTipsBar';
export * from './published';
export { openLink } from './text/openLink';
export { PostRichText } from './text/PostRichText';
export { VoiceButton } from './voice/VoiceButton';

const VIDEO = { videoUrl: 'custom/clip/720x1280/evening.mp4', coverPhotoUrl: 'custom/clip/720x1280/evening.webp' };
const choices = () => ({ category: ['News', 'Guides'].map((name, at) => ({ id: at + 1, name })), callback() {} });
const column = () => ({ circleId: 6, columnId: 12, categoryId: 4, type: 3, title: 'Column' });
const ITEM = { useShell: true };
export const screens = {
  PostDetail: { ...ITEM, load: () => import('./detail/PostDetail'), sample: () => ({ data: { id: 1 } }) },
  Forward: {
    ...ITEM,
    load: () => import('./forward/Forward'),
    sample: () => ({ data: { id: 1, content: 'A post', type: 1 } }),
  },
  VideoDetail: {
    ...ITEM,
    load: () => import('./video/VideoDetail'),
    sample: () => ({ data: { id: 35, createAccountId: 10007, type: 5, video: VIDEO } }),
  },
  VideoDetailForChat: { ...ITEM, load: () => import('./video/VideoDetailForChat'), sample: () => ({ data: VIDEO }) },
  CircleSelect: { ...ITEM, load: () => import('./publish/pickers/CircleSelect'), sample: choices },
  SortSelect: { ...ITEM, load: () => import('./publish/pickers/SortSelect'), sample: choices },
  TopicSelect: { ...ITEM, load: () => import('./publish/pickers/TopicSelect'), sample: choices },
  Notices: { ...ITEM, load: () => import('./columns/Notices'), sample: column },
  HotActivity: { ...ITEM, load: () => import('./columns/HotActivity'), sample: column },
  Raiders: { ...ITEM, load: () => import('./columns/Raiders'), sample: column },
  Publish: {
    load: () => import('./publish/Publish'),
    routeOptions: { gestureEnabled: false },
    // Two pages would share one draft, and each would take it away from the other.
    idOf: ({ type = 'image' }) => String(type),
  },
} satisfies ScreenTable;

/** Whether a new post can be written now; otherwise the user is told why not. */
export const mayWritePost = (): boolean => publisher.isFree();

export const modals = {
  draftMenu: { Comp: DraftMenu, hide: 'close' },
  postOperation: { Comp: PostOperationSheet, hide: 'close' },
} as const;

export function install(): void {
  followChanges();
  voicePlayer.connect();
  publisher.connect();
  deleteLeftFiles().catch(ke.quietly);
}
