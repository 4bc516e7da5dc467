/*
 * Gathers the parts of posts under the names by which the rest of the app knows them. Much of it
 * passes components on, often one component under several names. The remainder adapts older shapes
 * of props: list rows wrap the post's record, so it is unwrapped and put through `postOf` before a
 * card gets it, while the text components rename their props. Video, editor tools, the HTML view
 * and the tag bar are wrapped in `widget` around a dynamic import, so loading this module doesn't
 * load them.
 */
import type { ComponentType, ReactNode } from 'react';
import { G } from '../../framework';
import { type StyleInput, Text } from '../../framework/rx';
import { type Banner, ButtonShell, du, getSizeFromImgUrlByPattern, openBanner, widget } from '../../ui';
import { showPhotos } from '../../ui/media/showPhotos';
import { CompactPost, type CompactPostProps } from './card/CompactPost';
import { Header, PartyLine } from './card/Header';
import { cellSide, singleSize } from './card/layout';
import { MenuItem } from './card/Menu';
import { Content, PostCard, type PostCardProps } from './card/PostCard';
import { PostText, TranslateAll, TranslateButton } from './card/Words';
import { postOf } from './feed/postOf';
import type { PostRecord } from './post';
import { LINK, PostRichText, type PostRichTextProps } from './text/PostRichText';
import type { Translation } from './text/useTranslation';

export { TopicTag as CPostItemTagsTips } from '../../ui';
export { Header as CPostItem_Header_001, PartyLine as CPostItem_PartyState_001 } from './card/Header';
export { LikeButton as PraiseBtn } from './card/LikeButton';
export {
  Media as CPostItemContentMedia,
  Media as CPostDetail_001_Media,
  Video as CPostVideo,
  Video as _CPostVideo_Inner,
  Video as CPostItemContentMediaVideo,
  Voice as CPostVoice,
  Voice as CPostItemContentMediaVoice,
} from './card/Media';
export {
  Givers as CPostItem_GiftHeader,
  PostMenu as CPostItem_OptMenu_001,
  PostMenu as CPostItem_OptMenu,
} from './card/Menu';
export {
  Pictures as _CPostImage_Inner,
  Pictures as CPostItemContentMediaImage,
  Pictures as CPostImage,
} from './card/Pictures';
/** The parts of a post under their names in `G`. All of them take the post as `data`. */
export {
  AuthorState as CPostItem_State_001,
  Content as CPostItem_Content_001,
  Content as CPostItemContent,
  Content as CPostItemForward_Content_001,
  Content as CPostDetail_001_Content,
  Content as CPostDetail_001_Container,
  Content as CPostDetailForward_Content_001,
  Origin as CPostForward,
  Place as CPostItem_Content_Position,
  PostCard as CPost_Inner,
  PostCard as CPostItem_001,
  PostCard as CPostItem_Inner,
  PostCard as CPostItemForward_001,
  PostCard as CPostItemForward_001_Inner,
  PostCard as CPost,
} from './card/PostCard';
export {
  CircleTag as CPostItemTagsCircle,
  Tags as CPostItemTags,
  Tags as CPostTags,
  TopicTags as CPostItemTagsTopic,
} from './card/Tags';
export {
  PostTitle as CPhotoText,
  PostWords as CPostItemContentText,
  PostWords as CPostDetail_001_Text,
  PostWords as CPostItemForward_ItemContent,
  PostWords as CPostItemForward_ItemContentText,
  PostWords as CPostDetailForward_ItemContent,
  PostWords as CPostDetailForward_ItemContentText,
} from './card/Words';
export { PostFilter } from './feed/PostFilter';
export { PostListView as CPostIndex, PostListView as CPostIndex_Inner } from './feed/PostListView';
export {
  ForwardOriginPost as CPostForward_ItemContent,
  ForwardOriginPost as CPostItemContentForward,
} from './forward/ForwardOriginPost';
export { reportClick as clickPostBICommon } from './post';
export { getImage } from './text/html';
export { PostRichText as CRichText } from './text/PostRichText';
export { handlePostItem, stringToContentArray } from './text/prepare';
export { translate } from './text/useTranslation';
export { VideoTile as VideoPreview } from './video/VideoTile';
export { FloatingPlayer as CFloatVoicePlayer } from './voice/FloatingPlayer';
export { VoiceButton as VoicePlayBtn } from './voice/VoiceButton';
export { AddSingleImageItem } from './writing/AddSingleImageItem';

/**
 * The three widgets share this function. Repeated imports of a module give the same instance, so
 * the video code is evaluated once. The second argument names the export to show, which may differ
 * from the name used here.
 */
const player = () => import('./video/AlbumVideo');
export const VideoPlayer = widget(player, 'AlbumVideo');
export const VideoCover = widget(player, 'VideoCover');
export const ProgressBar = widget(player, 'ProgressBar');
/**
 * A static import or re-export of this module would load the editor's tools together with the
 * feed.
 */
const tools = () => import('./publish/editor/tools');
export const CRichTextTools = widget(tools, 'TextTools');
export const CRichLineTools = widget(tools, 'LineTools');
export const CRichLinkTools = widget(tools, 'LinkTools');
/**
 * Also exported as `CRnRenderHtml`; both names refer to the same widget.
 */
export const HtmlView = widget(() => import('./text/HtmlView'), 'HtmlView');
export { HtmlView as CRnRenderHtml };

const tags = () => import('./publish/TagBar');
/**
 * This and `CMomentTag_inner` lead to different exports, unlike `CPostDetail_001` and its inner
 * name, so one can't replace the other.
 */
export const CMomentTag = widget(tags, 'StandaloneTagBar');
export const CMomentTag_inner = widget(tags, 'TagBar');
export { getTranslateObjAsync } from '../../ui/texts/translation';
export { getForwardContent } from './card/summary';
export { CommentModal } from './comments/CommentModal';
export { transformTopics } from './post';
export { MOMENT_TAG_TYPE } from './publish/request';
export { EmojiReportUtil } from './text/stickers';

/** A post on its own page. */
export const CPostDetail_001 = (props: PostCardProps): ReactNode => <PostCard {...props} isDetailPage />;
/**
 * Four names for one component. It sets `isDetailPage` after spreading the props, so a caller
 * can't turn it off.
 */
export const CPostDetail_001_Inner = CPostDetail_001;
export const CPostDetailForward_001 = CPostDetail_001;
export const CPostDetailForward_001_Inner = CPostDetail_001;

/** For lists whose rows contain the post or its record. */
const ofRow =
  (Part: ComponentType<PostCardProps>) =>
  ({ data, ...props }: Omit<PostCardProps, 'data'> & { data: { item: PostRecord } }): ReactNode => (
    <Part {...props} data={postOf(data.item)} />
  );
/**
 * Takes `data={{ item: record }}` and gives the card `postOf(record)`; the other props pass
 * through unchanged. These components are made once, outside of any render, since a new component
 * type on each render would make React mount the rows afresh.
 */
export const CPostItem = ofRow(PostCard);
export const CPostItem_PartyState = ofRow(PartyLine);
export const CPostItem_Header = ofRow(Header);
export const CPostItem_Content = ofRow(Content);
/**
 * Here the record is in `data.data` rather than `data.item`, and no other props are passed on.
 */
export const PostItemTemp = ({ data }: { data: { data: PostRecord } }): ReactNode => (
  <PostCard data={postOf(data.data)} />
);
/** A row of the user's collected posts. */
export const CollectPostItem = ({
  data,
  ...props
}: Omit<CompactPostProps, 'data'> & { data: PostRecord }): ReactNode => <CompactPost {...props} data={postOf(data)} />;

interface TextProps {
  /**
   * Goes to the text components as it is, without `postOf`.
   */
  postInfoCtrl: PostRecord;
  postInfoObj?: { isDetailPage?: boolean };
  /**
   * Optional for the text; the two button components below narrow their props so that it is
   * required.
   */
  ctrl?: Translation;
}
/**
 * Without `postInfoObj`, `isDetailPage` is undefined and `PostText` decides what that means.
 */
export const CPostContent = ({ postInfoCtrl, postInfoObj, ctrl }: TextProps): ReactNode => (
  <PostText data={postInfoCtrl} isDetailPage={postInfoObj?.isDetailPage} translation={ctrl} />
);
export const CPostTranslateBtn = ({ postInfoCtrl, ctrl }: TextProps & { ctrl: Translation }): ReactNode => (
  <TranslateAll data={postInfoCtrl} translation={ctrl} />
);
export const CPostItemTranslateBtn = ({ postInfoCtrl, ctrl }: TextProps & { ctrl: Translation }): ReactNode => (
  <TranslateButton data={postInfoCtrl} translation={ctrl} />
);

interface MoreTextProps extends Omit<PostRichTextProps, 'content'> {
  /**
   * Passed on as `content`, which is why that name is omitted from the inherited props.
   */
  contentArr: PostRichTextProps['content'];
  /** Shows that there is more text. */
  showMore?: boolean;
  /**
   * Has an effect only together with `showMore`, since the pressable words aren't rendered
   * otherwise.
   */
  onMoreClick?: () => void;
}
/**
 * A missing limit and 0 both become three lines, while 5 stays 5; so 0 can't be used to lift the
 * limit. Nothing is measured here: the caller decides through `showMore` whether the link follows
 * the text.
 */
export const MoreText = ({ contentArr, showMore, onMoreClick, numberOfLines, ...text }: MoreTextProps): ReactNode => (
  <PostRichText {...text} content={contentArr} numberOfLines={numberOfLines || 3}>
    {showMore && (
      <Text style={LINK} onPress={onMoreClick}>
        {G.LANG.all_text}
      </Text>
    )}
  </PostRichText>
);

interface ItemProps {
  img: string;
  text: string;
  isSelected?: boolean;
  customStyle?: StyleInput;
  /**
   * Without a handler the button is disabled, but the item is still shown.
   */
  onPress?: () => void;
}
export const CPostItem_OptMenuItem_001 = ({ img, text, isSelected, customStyle, onPress }: ItemProps): ReactNode => (
  <ButtonShell aria-label={text} disabled={!onPress} style={customStyle} onPress={onPress}>
    <MenuItem picture={img} word={text} isOn={isSelected} />
  </ButtonShell>
);
export const CPostItem_OptMenuItem = CPostItem_OptMenuItem_001;

/** The number of pictures; a single one also by its orientation. */
export const IMAGE_NUMBER = {
  ONE: '1',
  ONE_W: '1_w',
  ONE_H: '1_h',
  ONE_WH: '1_wh',
  TWO: '2',
  THREE: '3',
  FOUR: '4',
  FIVE_TO_SIX: '5-6',
  SEVEN_TO_NINE: '7-9',
  MORE: '9+',
} as const;
/** The size of a post's picture in points; undefined if there are too many. */
export function getImageSize(
  path: string,
  layout: string,
  isSmall?: boolean,
): { width: number; height: number } | undefined {
  // The caller must cope with undefined: this layout has no size here, whatever the path.
  if (layout === IMAGE_NUMBER.MORE) return undefined;
  const column = isSmall ? 'quoted' : 'usual';
  // In layouts with several pictures they are squares with this side, and the path plays no part.
  const side = cellSide(column);
  // The prefix "1" covers "1", "1_w", "1_h" and "1_wh". No other layout begins with it, so a new
  // one that does would be sized as a single picture.
  const isAlone = layout.startsWith(IMAGE_NUMBER.ONE);
  // The dimensions of a single picture are taken from its address, so nothing has to be loaded to
  // lay it out.
  const size = isAlone ? singleSize(getSizeFromImgUrlByPattern(path), column) : { width: side, height: side };
  // The layout functions work in design units. Conversion happens once, here, so callers mustn't
  // apply `du` to the result again.
  return { width: du(size.width), height: du(size.height) };
}

/**
 * Keeps the `show(photos, index)` form for callers and turns the position into the option that
 * `showPhotos` takes; left out, it is 0.
 */
export const ImageViewModal = {
  show: (photos: readonly string[], index = 0): void => showPhotos(photos, { index }),
};

/** Opens the destination of an advertisement. */
export const onActivityClick = (_navigation: unknown, activity: Banner): void => openBanner(activity);
