import { BY_REPLY, PostListType } from '../../../data/config/posts';
import { ke } from '../../../framework';
import type { Post } from '../post';

export interface Feed {
  pageName: string;
  subName?: string;
  listType?: PostListType;
  /** Parameters of the request besides the page: a user, a topic ... */
  postParams?: Readonly<Record<string, unknown>>;
}

const TYPES: Readonly<Record<string, PostListType>> = {
  Square: PostListType.Square,
  Friend: PostListType.Friend,
  Circle: PostListType.Circle,
  Topic: PostListType.Topic,
  Position: PostListType.Position,
  Person: PostListType.Person,
  Visitor: PostListType.Person,
};

export function typeOf({ pageName, subName, listType }: Feed): PostListType {
  if (listType) return listType;
  if (pageName === 'Circle' && subName && subName !== 'New') return PostListType.Circle_Recommed;
  return TYPES[pageName] ?? PostListType.Newest;
}

/** For lists that exist several times: the request field that distinguishes them. */
const SUFFIXES: Partial<Record<PostListType, string>> = {
  [PostListType.Topic]: 'catalogType',
  [PostListType.Position]: 'catalogType',
  [PostListType.Circle_User]: 'type',
  [PostListType.Circle]: 'categoryId',
  [PostListType.PersonPage]: 'accountId',
};
export function suffixOf(type: PostListType, params: Feed['postParams'] = {}): number | string | undefined {
  const field = SUFFIXES[type];
  return field ? (params[field] as number | string | undefined) : undefined;
}

/** The pages with a button for new posts, by the feeds on them. */
const WRITTEN_ON: Readonly<Record<string, string>> = {
  Circle: 'CircleDetail',
  Topic: 'TopicDetail',
  Position: 'PositionDetail',
};
interface NewPost {
  /** Forwarded or shared. */
  isForward?: boolean;
  /** The page that opened the composer; empty if it has no feeds. */
  from?: string;
}
/** Whether a feed starts over for a new post. In feeds that the author didn't write from, they keep their place. */
export function startsOverFor(
  { pageName, subName }: Feed,
  { isForward, from }: NewPost = {},
  isAtTop = false,
): boolean {
  if (pageName === 'Friend' || pageName === 'Person') return true;
  if (pageName === 'Square' && subName === 'New' && isAtTop) return true;
  if (isForward) return false;
  if (pageName === 'Square') return from === '' || from === subName;
  return (!!from && from === WRITTEN_ON[pageName]) || (subName === 'New' && ['Circle', 'Topic'].includes(pageName));
}

/** Whether the operation can remove a post from the feed, because it contains only posts with that mark. */
export const mayLeave = ({ subName }: Feed, operation: string): boolean => subName?.toLowerCase() === operation;

/** Whether its rows show when they were recommended. */
export const isRecommending = ({ pageName, subName }: Partial<Feed>): boolean =>
  pageName === 'Square' && subName === 'Recommend';

const PERSONS: readonly string[] = ['Person', 'Visitor'];
export const entranceOf = ({ pageName }: Feed): string | undefined =>
  PERSONS.includes(pageName) ? 'PERSONAL_PAGE' : undefined;

interface Look {
  entrance?: string;
  isShowBtnChat: boolean;
  isShowFollow: boolean;
  isShowUpdateTime: boolean;
}
/** Which data about authors and times a feed shows. */
export function lookOf(feed: Feed, order?: number): Look {
  const { pageName, subName } = feed;
  const isSquare = pageName === 'Square';
  const isOfNews = subName === 'New';
  const isByReply = order === BY_REPLY && ['Topic', 'Circle', 'Raiders'].includes(pageName);
  return {
    entrance: entranceOf(feed),
    isShowBtnChat: pageName === 'Friend' || isSquare,
    // The mark takes the place of the author's badges, so most feeds do without it.
    isShowFollow: isSquare ? !isOfNews : pageName === 'Circle' && !isByReply && subName !== 'Recommend',
    isShowUpdateTime: isByReply || (isSquare && !isOfNews) || (pageName === 'Circle' && subName === 'Recommend'),
  };
}

/** The date above the first post of a day, on a profile. */
export interface DayHead {
  year?: number;
  month?: number;
  day?: string;
}
export function dayHeads(posts: readonly Post[], now = ke.DATE.today()): ReadonlyMap<Post, DayHead> {
  let last = [now.getFullYear(), 0, 0];
  const heads = new Map<Post, DayHead>();
  for (const post of posts) {
    const time = new Date(Number(post.createTime));
    const [year, month, day] = [time.getFullYear(), time.getMonth() + 1, time.getDate()];
    const isSameYear = year === last[0];
    const isSameDay = isSameYear && month === last[1] && day === last[2];
    const head = { month, day: String(day).padStart(2, '0') };
    heads.set(post, isSameDay ? {} : isSameYear ? head : { ...head, year });
    last = [year, month, day];
  }
  return heads;
}
