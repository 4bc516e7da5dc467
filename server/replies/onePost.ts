/*
 * Answers requests about one post at a time: reading it, creating it, marking it, and passing it
 * on. Handlers take the caller and the request body, turn loose request values into numbers and
 * booleans, and leave the stored posts to world.posts. Creating takes the longest path: the words
 * are checked, the entry is tidied, topics become ids, and only after the ban and circle checks is
 * the post published. Sharing builds a key with invitationQuery, which invitedTo reads when
 * somebody follows the link.
 */
import { isLong, PostType } from '../../src/data/config/posts';
import { CFG_ID } from '../../src/data/messages';
import { COMMUNITY_PAGES } from '../../src/data/requests/community';
import { POST_PAGES, SHARED_CONTENT } from '../../src/data/requests/posts';
import { textOf } from '../community/circles';
import { withOwnPictures } from '../community/ownFiles';
import { translate } from '../community/phrasebook';
import { enteredIn } from '../community/posts';
import { inLanguageOf, isRude } from '../community/words';
import { INVITED_TO, invitationQuery, invitedTo } from '../invitationPage';
import { DENIED, Refusal, type Router } from '../router';

const { SENSITIVE_WORD: RUDE } = CFG_ID.c_msgCode;
const NOT_TRANSLATED = 1;

/** Single posts: reading, publishing, marking and forwarding. */
export function onePost(router: Router): void {
  const { on, reads } = router.community();

  reads(POST_PAGES.postDetail, ({ world, me, body }) => world.posts.withAuthor(world.posts.need(body.postId, me), me));
  reads(POST_PAGES.postCheckStatus, ({ world, me, body }) => world.posts.statusFor(me, body.postId));
  on(POST_PAGES.postCreate, ({ world, me, body }) => {
    if (isRude(body.title) || isRude(body.content)) throw new Refusal(RUDE);
    const { circleId, categoryId, country, city } = body;
    // A missing, zero or non-numeric type becomes a short post, so the isLong test below has a
    // number to work with.
    const type = Number(body.type) || PostType.short;
    const words = isLong({ type }) ? withOwnPictures(body.content ?? '') : body.content;
    const entered = { ...enteredIn(body), title: textOf(body.title), content: words };
    // These defaults serve the emptiness test only. The post built below spreads entered, so an
    // absent content or photo is still absent in what gets published.
    const { title, content = '', photo = '', video, voice, inviteAccountInfos = [], formattedAddress } = entered;
    // One non-blank text, a video or a voice recording is enough. A title of two spaces with
    // nothing else is refused, because trim leaves it empty.
    if (![title, content, photo].some((text) => text.trim()) && !video && !voice) throw new Refusal(DENIED);
    // A usable numeric id wins; with 0 or no id, the topic's name is exchanged for an id through
    // world.circles.topic.
    const gambitIds = (body.createPostGambitVos ?? []).map(
      ({ gambitId, gambitName = '' }) => Number(gambitId) || world.circles.topic(gambitName, me).gambitId,
    );
    // The spread comes first so that the converted numbers replace the raw values from the
    // request. With an address, country A and city B give 'A-B', and B alone gives 'B' without a
    // dash.
    const post = {
      ...entered,
      type,
      circleId: Number(circleId) || undefined,
      categoryId: Number(categoryId) || undefined,
      gambitIds,
      globalCityAdr: formattedAddress && [country, city].filter(Boolean).join('-'),
    };
    // The results of both checks are ignored, so they can stop a post only by throwing. They must
    // therefore stay ahead of publish.
    world.bans.checkWords(me);
    world.circles.checkWelcome(post.circleId, me);
    const { id } = world.posts.publish(me, post, inviteAccountInfos);
    return { id };
  });
  on(POST_PAGES.postDeleteRecover, ({ world, me, body }) => world.posts.delete(body.postId, me));
  on(POST_PAGES.postShield, ({ world, me, body }) => {
    // Number comes before the double negation because the string '0' is truthy by itself; this way
    // '0' and 0 both lift the block.
    world.posts.block(body.postId, me, !!Number(body.status));
  });
  for (const [request, field] of [
    [POST_PAGES.postTop, 'isTop'],
    [POST_PAGES.postEssence, 'isEssence'],
    [POST_PAGES.postRecommend, 'isRecommend'],
  ] as const) {
    on(request, ({ world, me, body }) => {
      world.posts.mark(body.postId, me, field, !!Number(body.status));
    });
  }
  on(POST_PAGES.postLike, ({ world, me, body }) => {
    // Three cases reach like: no status passes undefined, the number 1 passes true, and anything
    // else passes false.
    world.posts.like(world.posts.need(body.postId, me), me, body.status === undefined ? undefined : body.status === 1);
  });
  on(POST_PAGES.editCollectPost, ({ world, me, body }) => {
    const { collectors } = world.posts.need(body.postId, me);
    if (body.status) collectors.add(me.id);
    else collectors.delete(me.id);
  });
  on(POST_PAGES.hiddenUser, ({ world, me, body }) => world.posts.hide(me.id, Number(body.hiddenAccountId), true));
  on(POST_PAGES.voiceRecord, () => ({}));

  on(POST_PAGES.postForwardShareCreate, () => ({}));
  reads(POST_PAGES.postShareCreate, ({ world, me, headers, body }) => {
    // Friends who follow an invitation to the partner game come to the player's hall.
    const hall = body.type === INVITED_TO.game ? world.games.castle.hallOf(me.id)?.id : undefined;
    return { url: `http://${headers.host}/pages/share`, key: invitationQuery(hall ?? body.postId, body.type) };
  });
  reads(SHARED_CONTENT, ({ body }) => invitedTo(body.param));
  on(POST_PAGES.postSharePushMsg, () => ({}));
  router.reads.on(COMMUNITY_PAGES.translate, ({ body }) => {
    const { messageContent = '', targetLanguage: lang } = body;
    // English if the app lacks the reader's language, as in the app itself.
    const data = translate(messageContent, inLanguageOf({ lang }, { zh: 'zh', en: 'en' }));
    return { status: data === undefined ? NOT_TRANSLATED : 0, data };
  });
}
