import { PostType } from '../../../data/config/posts';
import { ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { Mention } from '../../../ui/texts/mentions';
import type { ChosenItem } from '../../media/album/choice';
import type { Topic } from '../post';
import { withSources } from '../text/html';

/** What the composer was opened for. */
export type Kind = 'image' | 'video' | 'post' | 'ask';
export const isLongKind = (kind: Kind): boolean => kind === 'post' || kind === 'ask';

export interface Circle {
  circleId: Id;
  name?: string;
  icon?: string;
  hot?: number;
  isMine?: number;
  /** 0: it has categories. */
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
/** What each choice is called to those who hear of them. */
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
/** A picture that the user has put into a text. */
export interface TextPicture {
  uri: string;
  /** Where the app keeps it. */
  path?: string;
  filename?: string;
  width?: number;
  height?: number;
}

/** A post as it is written, and as drafts keep it. */
export interface Written {
  kind: Kind;
  title: string;
  /** Formatted in long posts. */
  content: string;
  mentions: readonly Mention[];
  topics: readonly Topic[];
  circle?: Circle | null;
  category?: Category | null;
  location?: Place | null;
  /** Pictures or one video from the album. */
  media: readonly ChosenItem[];
  textPictures: readonly TextPicture[];
  voice?: VoiceClip | null;
  /** It may be on the server already, though no answer came: under this id it is taken once. */
  onceId?: string;
}

const TYPES: Readonly<Record<Kind, PostType>> = {
  post: PostType.long,
  ask: PostType.question,
  image: PostType.short,
  video: PostType.video,
};

export const isVideoItem = ({ type }: ChosenItem): boolean => !type.startsWith('image');

/** An address as readers see it. */
export function addressOf({ name, city, isAbroad }: Place): string {
  return isAbroad || !city || city === name ? name : `${city}·${name}`;
}

function typeOf({ kind, media, voice }: Written): PostType {
  if (media.some(isVideoItem)) return PostType.video;
  if (voice && !media.length) return PostType.voice;
  return kind === 'video' ? PostType.short : TYPES[kind];
}

/** Files are named by where they lie on their host: it may move. */
const withoutHost = (html: string): string =>
  withSources(html, (source) =>
    source.startsWith(`${ke.PROJ.fileHost}/`) ? source.slice(ke.PROJ.fileHost.length + 1) : source,
  );

/** What the server needs to make a post of it; files are named once they have arrived. */
export function requestOf(written: Written, createAccountId: Id): Record<string, unknown> {
  const { kind, title, content, mentions, topics, circle, category, location } = written;
  const words = isLongKind(kind) ? withoutHost(content.trim()) : content.trim();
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
