/*
 * Answers the pages that ask for posts, comments and search results by path instead of through the
 * data model. Most lists share one route: filter the posts, drop the authors whom the reader
 * hides, cut out a page, and add each author. The feeds reuse the filters from FEEDS under other
 * paths, so both kinds of page select posts by the same rules. Comments are sorted and paged in
 * their own handler and pass through signed, which copies the author's details into them. The
 * search gathers several kinds of results in one reply and offers other posts when nothing was
 * found.
 */
import { CFG_ID } from '../../src/data/messages';
import type { RecordOf } from '../../src/data/records';
import type { Id } from '../community/circles';
import type { Comment, Named } from '../community/comments';
import { GAME_CIRCLE, GAME_GROUP } from '../community/gameCircle';
import { translate } from '../community/phrasebook';
import type { Post } from '../community/posts';
import { isRude } from '../community/words';
import type { Account } from '../community/world';
import { type Call, DENIED, Refusal, type Router } from '../router';
import { circleRecord, topicRecord } from './circles';
import { personRecord } from './friends';
import { highlight, pageOf } from './lists';
import { BY_REPLY, FEEDS, type Filter } from './posts';

/**
 * One shape serves every request here, so all of its own fields are optional and each handler has
 * to supply defaults for what it uses. Ids may arrive as strings or numbers, which is why handlers
 * convert them before comparing.
 */
interface Body extends Filter {
  keyword?: string;
  type?: number;
  sortType?: number;
  /** The game whose circles are meant; less than 0 for all. */
  circleClassify?: number;
  sort?: number;
  status?: number;
  content?: string;
  title?: string;
  photo?: string;
  video?: unknown;
  voice?: unknown;
  commentId?: Id;
  childCategoryId?: Id | null;
  parentCommentId?: Id;
  createPostGambitVos?: { gambitId?: Id; gambitName?: string }[];
  inviteAccountInfos?: Named[];
  formattedAddress?: string;
  country?: string;
  city?: string;
  messageContent?: string;
  targetLanguage?: string;
  param?: unknown;
}

const SORTED_COLUMN = 4;
/**
 * Gives two child categories with the ids 1 and 2, both under SORTED_COLUMN. The ids follow from
 * the position, and the sorting of posts into columns below relies on this order.
 */
const CHILDREN = ['First steps', 'For masters'].map((name, at) => ({ id: at + 1, categoryId: SORTED_COLUMN, name }));
/**
 * Compared with sortType in the search, while NEWEST, the same number, is compared with sort in
 * the comments.
 */
const BY_HEAT = 1;
const NEWEST = 1;
const { SENSITIVE_WORD: RUDE } = CFG_ID.c_msgCode;
const NOT_TRANSLATED = 1;
const VIDEO = 5;
const VOICE = 6;

type CommentRecord = RecordOf<'IPostComment'>;

/** The screens' comments carry their author's name and face in themselves. */
function signed(comment: CommentRecord): CommentRecord {
  // A comment without an author gets an empty one, so the fields below come out undefined instead
  // of failing.
  const author = (comment.author ?? {}) as RecordOf<'IAccountInfo'>;
  const { nickname, remarkName, headImage, headFrame, sex, accountType, roleVipList, userBageList } = author;
  const face = { nickname, remarkName, headImage, headFrame, sex, accountType, roleVipList, userBageList };
  // The author's details come after the comment's own fields and replace those of the same name.
  // Replies are treated in the same way, down to the deepest one.
  return { ...comment, ...face, replyVoList: comment.replyVoList?.map(signed) };
}

/** What is found for a keyword, by the kind of thing looked for; without one of these, all of them. */
const KINDS = { posts: 1, circles: 2, topics: 3, people: 4, suggestions: 5 } as const;

/** Posts as the pages ask for them one by one, what is written and said, and the search. */
export function plaza(router: Router): void {
  // Adds the common prefix, so 'detail' listens at '/post/detail'. Paths outside /post/ have to
  // use router.on directly, as the translation does.
  const on = (path: string, run: (call: Call<Body>) => unknown) => router.on<Body>('community', `/post/${path}`, run);
  // Filters into a new array, so callers may sort the result without disturbing world.posts.all.
  const shown = ({ world, me }: Call<Body>, posts: readonly Post[]) =>
    posts.filter(({ createAccountId }) => !world.posts.hides(me.id, createAccountId));
  // Hidden authors are removed before the page is cut; otherwise pages would come out shorter than
  // asked for. Authors are added only to the posts on the page.
  const page = (call: Call<Body>, posts: readonly Post[]) =>
    pageOf(shown(call, posts), call.body).map((post) => call.world.posts.withAuthor(post, call.me));

  // The lists that the data model reads have their twins here, without the last word of their path.
  const feeds = new Map(FEEDS.map(([path, , shows]) => [path.replace(/^\/post\/|\/common\w*$/g, ''), shows]));
  // By now the keys have lost '/post/' and a last part starting with 'common', so
  // '/post/a/commonList' would be found as 'a'. If the recommended feed is missing, every post is
  // accepted.
  const recommended = feeds.get('piazza/recommend') ?? (() => true);
  feeds.delete('piazza/recommend');
  // The recommended filter moves from its old key to three paths, which all show the same posts.
  for (const path of ['piazza/recommend/new', 'piazza/hot-post-list', 'recommend/list']) feeds.set(path, recommended);
  // Must run before the next line, which deletes the entry that is copied here.
  feeds.set('user/post/list/v2', feeds.get('user/post/list') ?? recommended);
  for (const path of ['user/post/list', 'position']) feeds.delete(path);
  // Handlers are registered only now, when the map has its final set of paths; a change to feeds
  // after this loop would have no effect.
  for (const [path, shows] of feeds) {
    on(path, (call) =>
      page(
        call,
        call.world.posts.all.filter((post) => shows(post, call)),
      ),
    );
  }
  on('top/list', (call) =>
    page(
      call,
      call.world.posts.all.filter(({ isTop, circleId }) => isTop && circleId === Number(call.body.circleId)),
    ),
  );
  on('userCollection/list', (call) =>
    page(
      call,
      call.world.posts.all.filter(({ collectors }) => collectors.has(call.me.id)),
    ),
  );
  on('piazza/recommendVideoList', (call) => ({
    postListVoList: page(
      call,
      call.world.posts.all.filter(({ type }) => type === VIDEO),
    ),
    startTime: call.world.now(),
  }));
  on('voiceList', ({ world }) =>
    world.posts.all.flatMap(({ id, type, voice, createAccountId }) => {
      // Posts whose author can't be found are shown under the guide's name and face. The voice
      // fields are spread first in the row, so the ids and the name can't be overwritten by them.
      const { nickname, headImage } = world.accounts.get(createAccountId) ?? world.guide;
      return type === VOICE ? [{ ...(voice as object), postId: id, createAccountId, nickname, headImage }] : [];
    }),
  );
  on('circle/rangkingList', () => []);

  // What a circle shows in its columns
  on('circle/column/getChildCategories', ({ query }) =>
    Number(query.get('categoryId')) === SORTED_COLUMN ? CHILDREN : [],
  );
  // Shows the posts of one circle, divided among the child categories. The activityStatus is not
  // stored anywhere: it follows from the place on the page and runs 1, 2, 0, then 1 again.
  on('circle/column/customList', (call) => {
    const { circleId, childCategoryId, orderType } = call.body;
    // The child category is derived from the post's id: with two children, post 6 has the
    // remainder 0 and belongs to child 1, post 7 belongs to child 2. Without a childCategoryId,
    // both are shown.
    const isIn = ({ id }: Post) => !childCategoryId || CHILDREN[id % CHILDREN.length]?.id === Number(childCategoryId);
    const posts = call.world.posts.all.filter((post) => post.circleId === Number(circleId) && isIn(post));
    // Sorts in place, which is harmless because filter has made a new array. The post with the
    // latest word comes first.
    if (orderType === BY_REPLY) posts.sort((a, b) => call.world.posts.lastWordOn(b) - call.world.posts.lastWordOn(a));
    // Upcoming, on, or over.
    return { data: page(call, posts).map((post, at) => ({ ...post, activityStatus: (at + 1) % 3 })) };
  });

  // One post

  on('detail', ({ world, me, body }) => world.posts.withAuthor(world.posts.need(body.postId), me));
  on('checkStatus', ({ world, body }) => world.posts.statusOf(Number(body.postId)));
  on('create/v2', ({ world, me, body }) => {
    if (isRude(body.title) || isRude(body.content)) throw new Refusal(RUDE);
    // Unlike a type of 0, a missing one becomes 1. Since the post below is built from these
    // variables, absent texts are published as empty strings.
    const { type = 1, title = '', content = '', photo = '', video, voice, circleId, inviteAccountInfos = [] } = body;
    const { formattedAddress, country, city } = body;
    if (![title, content, photo].some((text) => text.trim()) && !video && !voice) throw new Refusal(DENIED);
    const gambitIds = (body.createPostGambitVos ?? []).map(
      ({ gambitId, gambitName = '' }) => Number(gambitId) || world.circles.topic(gambitName, me).gambitId,
    );
    // The invited people are stored with the post and also handed to publish as a separate
    // argument.
    const post = {
      type,
      title,
      content,
      photo,
      video,
      voice,
      circleId: Number(circleId) || undefined,
      gambitIds,
      inviteAccountInfos,
      formattedAddress,
      globalCityAdr: formattedAddress && [country, city].filter(Boolean).join('-'),
    };
    // Has to precede publish, because its result is unused and it can act only by throwing.
    world.bans.checkWords(me);
    const { id } = world.posts.publish(me, post, inviteAccountInfos);
    return { id };
  });
  on('delete/recover', ({ world, me, body }) => world.posts.delete(body.postId, me));
  on('shield', ({ world, me, body }) => {
    // Keeps the number from the request, not a boolean. The same holds for the three marks below,
    // whose loop supplies the field's name.
    world.posts.managed(body.postId, me).isBlocked = Number(body.status);
  });
  for (const [path, field] of [
    ['top', 'isTop'],
    ['essence', 'isEssence'],
    ['recommend', 'isRecommend'],
  ] as const) {
    on(path, ({ world, me, body }) => {
      world.posts.managed(body.postId, me)[field] = Number(body.status);
    });
  }
  on('like', ({ world, me, body }) => {
    // A request without a status passes undefined on, which is kept distinct from false for taking
    // a like back.
    world.posts.like(world.posts.need(body.postId), me, body.status === undefined ? undefined : body.status === 1);
    world.tasks.did(me.id, 'like');
  });
  on('userCollection/collection', ({ world, me, body }) => {
    const { collectors } = world.posts.need(body.postId);
    if (body.status) collectors.add(me.id);
    else collectors.delete(me.id);
  });
  on('create/hiddenRel', ({ world, me, body }) =>
    world.posts.hide(me.id, Number((body as { hiddenAccountId?: Id }).hiddenAccountId), true),
  );
  on('postVoiceRecord', () => ({}));

  // What others say

  on('comment/by/postId', ({ world, me, body }) => {
    const { postId = 0, currentPage = 1, pageSize = 10, sort, commentId } = body;
    // Copied, because the sorting below works in place and would otherwise reorder the list it was
    // given. A post without a list counts as having no comments.
    const all = [...(world.posts.comments.list(postId, me)?.list ?? [])];
    // Reversing gives the newest first only as long as the list arrives with the oldest first.
    if (sort === NEWEST) all.reverse();
    else {
      // The reader's own words come first, the last ones before the others.
      const own = ({ id = 0, accountId }: CommentRecord) => (accountId === me.id ? Number(id) : 0);
      // The reader's comments weigh as much as their id, those of others 0. With own comments 8
      // and 12, the order is 12, 8, then the rest. Likes decide only between comments of equal
      // weight, that is, among the others.
      all.sort((a, b) => own(b) - own(a) || (b.likeCount ?? 0) - (a.likeCount ?? 0));
    }
    // Who came for one comment finds it first.
    const isWanted = ({ id, replyVoList = [] }: CommentRecord) =>
      id === Number(commentId) || replyVoList.some((reply) => reply.id === Number(commentId));
    // Must be the last sort. Sorting is stable, so the wanted comment moves to the top and the
    // rest keep the order made above. A comment is also wanted if one of its replies is the one
    // looked for.
    if (commentId) all.sort((a, b) => Number(isWanted(b)) - Number(isWanted(a)));
    // Pages count from 1: page 2 with a size of 10 takes the places 10 to 19. Only these comments
    // are signed.
    const list = all.slice((currentPage - 1) * pageSize, currentPage * pageSize).map(signed);
    // Counts over the full list, not the page, and includes the replies: three comments with two
    // replies between them give 5.
    const commentCount = all.reduce((sum, { replyVoList = [] }) => sum + 1 + replyVoList.length, 0);
    return { data: { list, commentCount } };
  });
  on('create/post/comment', ({ world, me, body }) => {
    const { postId, content = '', photo, parentCommentId, commentId } = body;
    if (isRude(content)) throw new Refusal(RUDE);
    world.bans.checkWords(me);
    // A parentCommentId is preferred to a commentId. If neither gives a number other than 0,
    // parentId is undefined and the comment stands by itself.
    const comment = { postId, content, photo, parentId: Number(parentCommentId ?? commentId) || undefined };
    world.tasks.did(me.id, 'comment');
    // The stored comment is first turned into a record for this reader and then signed, so the
    // page can show it without asking for the list again.
    return signed(world.posts.comments.record(world.posts.comments.publish(me, comment), me));
  });
  on('delete/post/comment', ({ world, me, body }) => world.posts.comments.delete(body.commentId, me));
  // Lays the comment over its post, so the order counts: id stays the post's, cid is the
  // comment's, and likeCount and isLike describe the comment although the post may have fields of
  // the same name. If the post is gone, the comment's part is still returned with its postStatus.
  const ownComment = (call: Call<Body>, { id, content, photo, createTime, postId, likes, parentId }: Comment) => {
    const { world, me } = call;
    const post = world.posts.find(postId);
    const answered = world.posts.comments.find(parentId);
    const { nickname } = world.accounts.get(answered?.accountId ?? 0) ?? me;
    return {
      ...(post && world.posts.withAuthor(post, me)),
      id: postId,
      postStatus: world.posts.statusOf(postId),
      cid: id,
      commentContent: content,
      commentPhoto: photo,
      commentCreateTime: createTime,
      likeCount: likes.size,
      isLike: Number(likes.has(me.id)),
      ownAccountId: me.id,
      ownNickname: me.nickname,
      ownHeadImage: me.headImage,
      ...(answered && { replyCommentVo: { ...answered, acccountId: answered.accountId, nickname } }),
    };
  };
  on('own/comment/list', (call) => {
    // Shows the comment stored last at the top. The filter has made a new array, so reversing it
    // leaves the stored order alone.
    const own = call.world.posts.comments.all.filter(({ accountId }) => accountId === call.me.id).reverse();
    return pageOf(own, call.body).map((comment) => ownComment(call, comment));
  });

  // Passing on

  on('forwardPost/share/create', () => ({}));
  on('postShareCreate', ({ headers, body }) => ({
    url: `http://${headers.host}/pages/share`,
    key: `id=${body.postId}`,
  }));
  on('sharePushMsg', () => ({}));
  router.on<Body>('community', '/community/common/translate', ({ body }) => {
    const data = translate(body.messageContent ?? '', body.targetLanguage ?? '');
    // Compares with undefined, so an empty translation still counts as a success.
    return { status: data === undefined ? NOT_TRANSLATED : 0, data };
  });

  // Search

  const hot = ({ world }: Call<Body>) =>
    world.circles.topics.map(({ gambitId: relId, gambitName, gambitTypeName }, index) => ({
      type: 0,
      relId,
      topSearchName: gambitName,
      gambitTypeName,
      hot: 900 - index * 120,
    }));
  // Both paths give the same topics. The heat is made up from the position, 900, 780, 660 and so
  // on, so it only expresses the order.
  on('plaza/topSearch/list', hot);
  on('plaza/topSearch/search/list', hot);
  on('search/common', (call) => {
    const { world, me, body } = call;
    // A type of 0 looks for every kind, and the default of -1 for circleClassify switches that
    // filter off.
    const { keyword = '', type = 0, sortType, circleId, circleClassify = -1 } = body;
    // Ignores case and the spaces around the keyword. An empty keyword is contained in every text,
    // so it finds everything.
    const has = (text = '') => text.toLowerCase().includes(keyword.trim().toLowerCase());
    // The total is that of all matches, while only the rows of the current page are copied and
    // given a highlighted name.
    const marked = <Row extends object>(rows: readonly Row[], nameOf: (row: Row) => string) => ({
      totalCount: rows.length,
      data: pageOf(rows, body).map((row) => ({ ...row, highLightName: highlight(nameOf(row), keyword) })),
    });
    // A type of 4 looks for people alone; 5, the suggestions, looks for everything except posts.
    const wants = (kind: number) => !type || type === kind || (type === KINDS.suggestions && kind !== KINDS.posts);
    // A circleClassify of 0 or more lets posts through only if it equals GAME_GROUP and they are
    // in GAME_CIRCLE; every other group comes out empty.
    const posts = shown(call, world.posts.all).filter(
      (post) =>
        has(`${post.title} ${post.content}`) &&
        (!circleId || post.circleId === Number(circleId)) &&
        (circleClassify < 0 || (post.circleId === GAME_CIRCLE && circleClassify === GAME_GROUP)),
    );
    if (sortType === BY_HEAT) posts.sort((a, b) => b.likes.size - a.likes.size);
    const circles = world.circles.circles.filter(({ name }) => has(name)).map((circle) => circleRecord(circle, call));
    const topics = world.circles.topics.filter(({ gambitName }) => has(gambitName));
    // Accounts without a nickname are left out, since an empty keyword would otherwise list them
    // too.
    const people = [...world.accounts.values()].filter((one: Account) => one.nickname && has(one.nickname));
    // Kinds that weren't asked for add no key at all, so the emptiness test below looks only at
    // those that were.
    const found = {
      ...(wants(KINDS.posts) && { postList: page(call, posts) }),
      ...(wants(KINDS.circles) && { circleList: marked(circles, ({ name }) => name) }),
      ...(wants(KINDS.topics) && {
        gambitList: marked(
          topics.map((topic) => topicRecord(topic, call)),
          ({ gambitName }) => gambitName,
        ),
      }),
      ...(wants(KINDS.people) && {
        userList: marked(
          people.map((one) => ({ ...personRecord(one, call), isLogin: Number(one === me) })),
          ({ nickname = '' }) => nickname,
        ),
      }),
    };
    // The posts are a plain array and the other kinds objects with data, hence the test for the
    // key. What counts is the current page: a page past the end is empty even if totalCount is not
    // 0.
    const isEmpty = Object.values(found).every((rows) => !('data' in rows ? rows.data : rows).length);
    // Offers posts from the whole community, again without hidden authors and cut to the same
    // page.
    const others = isEmpty ? { recommendPostList: page(call, world.posts.all) } : {};
    return { ...found, ...others, isEmpty: Number(isEmpty) };
  });
}
