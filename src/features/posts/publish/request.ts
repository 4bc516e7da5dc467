import { PostType } from '../../../data/config/posts';
import { ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import type { ChosenItem } from '../../../ui/media/album';
import type { Mention } from '../../../ui/texts/mentions';
import type { Topic } from '../post';
import { withSources } from '../text/html';

/** The type of post to write. */
export type Kind = 'image' | 'video' | 'post' | 'ask';
export const isLongKind = (kind: Kind): boolean => kind === 'post' || kind === 'ask';

export interface Circle {
  circleId: Id;
  name?: string;
  icon?: string;
  hot?: number;
  isMine?: number;
  /** 0 if it has categories. */
  type?: number;
}
export interface Category {
  id: Id;
  name: string;
}
export interface Place {
  name: string;
  city?: string;
  country?: string;
  address?: string;
  isAbroad?: boolean;
  [field: string]: unknown;
}
export const MOST_TOPICS = 3;
/** New topics have no id yet. */
export const isSameTopic = (one: Topic, other: Topic): boolean =>
  one.gambitId ? isSame(one.gambitId, other.gambitId) : one.gambitName === other.gambitName;
/** The types of selected values, for listeners. */
export enum MOMENT_TAG_TYPE {
  TOPIC,
  CIRCLE,
  CATEGORY,
  LOCATION,
}
export interface VoiceClip {
  path: string;
  duration: number;
}
/** A picture in the text of a long post. */
export interface TextPicture {
  uri: string;
  /** The path of the app's copy. */
  path?: string;
  filename?: string;
  width?: number;
  height?: number;
  /** In bytes. */
  size?: number;
}

/** A new post, as the editor and drafts store it. */
export interface Written {
  kind: Kind;
  title: string;
  /** HTML in long posts. */
  content: string;
  mentions: readonly Mention[];
  topics: readonly Topic[];
  circle?: Circle | null;
  category?: Category | null;
  location?: Place | null;
  /** Pictures or one video from the photo library. */
  media: readonly ChosenItem[];
  textPictures: readonly TextPicture[];
  voice?: VoiceClip | null;
  /** Set if the post was sent without an answer: the server then accepts it only once. */
  onceId?: string;
}

const TYPES: Readonly<Record<Kind, PostType>> = {
  post: PostType.long,
  ask: PostType.question,
  image: PostType.short,
  video: PostType.video,
};

export const isVideoItem = ({ type }: ChosenItem): boolean => !type.startsWith('image');

/** The displayed address. */
export function addressOf({ name, city, isAbroad }: Place): string {
  return isAbroad || !city || city === name ? name : `${city}·${name}`;
}

function typeOf({ kind, media, voice }: Written): PostType {
  if (media.some(isVideoItem)) return PostType.video;
  if (voice && !media.length) return PostType.voice;
  return kind === 'video' ? PostType.short : TYPES[kind];
}

/** Files are stored by their path, as the host may change. */
const withoutHost = (html: string): string =>
  withSources(html, (source) =>
    source.startsWith(`${ke.PROJ.fileHost}/`) ? source.slice(ke.PROJ.fileHost.length + 1) : source,
  );

/** Not those with which an author begins the first paragraph. */
const OUTER_BLANKS = /^[ \t\r\n\f]+|[ \t\r\n\f]+$/g;

/** The request that publishes the post; `Publisher` adds the files that it has uploaded. */
export function requestOf(written: Written, createAccountId: Id): Record<string, unknown> {
  const { kind, title, content, mentions, topics, circle, category, location } = written;
  const words = isLongKind(kind) ? withoutHost(content.replace(OUTER_BLANKS, '')) : content.trim();
  return {
    createAccountId,
    type: typeOf(written),
    content: words,
    inviteAccountInfos: mentions,
    createPostGambitVos: topics.map(({ gambitId = null, gambitName }) => ({ gambitId, gambitName })),
    ...(location && { ...location, formattedAddress: addressOf(location) }),
    ...(circle && { circleId: String(circle.circleId), circleName: circle.name ?? '' }),
    ...(category && { categoryId: category.id }),
    ...(isLongKind(kind) && { title }),
  };
}
