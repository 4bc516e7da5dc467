import type { RecordOf } from '../../data/records';
import { type FollowChange, relationAfter } from '../../model/account/follows';
import { type Id, isSame } from '../../model/ids';

export interface Circle {
  circleId: Id;
  name: string;
  icon?: string;
  title?: string;
  hot?: number;
  isFollow?: number;
}
/** The data of the event after joining or leaving a circle. */
export interface Joining {
  circleId: Id;
  isLogin?: number;
}
export const afterJoining = (circle: Circle, { circleId, isLogin }: Joining): Circle =>
  isSame(circle.circleId, circleId) ? { ...circle, isFollow: isLogin } : circle;

export interface Topic {
  gambitId: Id;
  gambitName: string;
  discussCount?: number;
  isFollow?: number;
}
export interface Person {
  accountId: Id;
  nickname?: string;
  remarkName?: string;
  signature?: string;
  headImage?: string;
  sex?: number;
  /** 1 the user follows them, 2 the other way round, 3 both. */
  isFollow?: number;
  /** Whether this is the user's own account. */
  isLogin?: number;
}
export const afterFollowing = (person: Person, follow: FollowChange): Person =>
  isSame(person.accountId, follow.accountId) ? { ...person, isFollow: relationAfter(person.isFollow, follow) } : person;

export interface Rows<Row> {
  totalCount?: number;
  data?: readonly Row[];
}
type PostRecord = RecordOf<'IPostInfoItem'> & Pick<Person, 'nickname' | 'headImage' | 'sex'>;

/** The results for a text; only the requested types are included. */
export interface Found {
  isEmpty?: number;
  postList?: readonly PostRecord[];
  recommendPostList?: readonly PostRecord[];
  circleList?: Rows<Circle>;
  gambitList?: Rows<Topic>;
  userList?: Rows<Person>;
}
