import { worded } from '../../../data';
import { POST_STATUS } from '../../../data/config/posts';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import {
  editCollectPost,
  postDeleteRecover,
  postEssence,
  postRecommend,
  postShield,
  postTop,
} from '../../../model/rest/services';
import { knowsTheApp, offerRating } from '../../../ui/community/offerRating';
import { Tools } from '../../../ui/dialogs/tools';
import { voicePlayer } from '../voice/VoicePlayer';
import type { OperatedPost, Operation, Viewer } from './rights';

type Text = Extract<keyof typeof G.LANG, string>;

export interface Scene {
  post: OperatedPost;
  viewer: Viewer;
  /** Updates the caller's copy of the post. */
  change: (kind: string, value?: unknown) => void;
  sharePress?: () => void;
  navigation?: { push(name: string, params: object): void };
  /** `navigation` is the app's registry, which takes parameters by name. */
  isNav?: boolean;
}

const AFTER_SHEET_MS = 300;
const AFTER_REPORT_MS = 400;
const RATING_DELAY_MS = 3000;

const tell = (text: Text): void => void ke.MSG.show(G.LANG[text]);
const showLater = (text: Text): ke.Timer => ke.setTimeout(() => tell(text), AFTER_SHEET_MS);

/** A mark that can be set and removed. */
interface Switch {
  isOn: (post: OperatedPost) => boolean;
  set: Text;
  unset: Text;
  done: Text;
  undone: Text;
  kind: string;
  send: (post: OperatedPost, status: 0 | 1, onOk: () => void, onError?: () => void) => void;
  /** The value passed to the caller; by default the new state. */
  value?: (post: OperatedPost, isOn: boolean) => unknown;
}

/** Errors have already been shown to the user. */
const byRest =
  (request: typeof postTop): Switch['send'] =>
  ({ id: postId }, status, onOk, onError = () => {}) => {
    request({ postId, status }).then(onOk, onError);
  };
const byGateway =
  (name: 'sinkPost' | 'postEssence' | 'postTop'): Switch['send'] =>
  ({ id: postId }, status, onOk, onError) =>
    G.postListMgr[name]({ postId, status }, onOk, onError);

const ESSENCE = {
  set: 'essence',
  unset: 'cancel_essence',
  done: 'essence_success',
  undone: 'already_cancel_essence',
} as const;
const TOP = { set: 'top', unset: 'cancel_top', done: 'top_success', undone: 'top_cancel' } as const;

const SWITCHES: Partial<Record<Operation, Switch>> = {
  collect: {
    isOn: (post) => !!post.isCollection,
    ...({
      set: 'collect',
      unset: 'cancel_collect',
      done: 'collect_success',
      undone: 'cancel_collect_success',
    } as const),
    kind: 'collect',
    send: ({ id }, status, onOk) => void editCollectPost(id, status).then(onOk, () => {}),
  },
  shield: {
    isOn: (post) => post.status === POST_STATUS.blocked,
    ...({ set: 'shield', unset: 'cancel_shield', done: 'already_shield', undone: 'already_cancel_shield' } as const),
    kind: 'shield',
    send: byRest(postShield),
  },
  top: {
    isOn: (post) => !!post.isTop,
    ...TOP,
    kind: 'top',
    send: byRest(postTop),
  },
  essence: {
    isOn: (post) => !!post.isEssence,
    ...ESSENCE,
    kind: 'essence',
    send: byRest(postEssence),
  },
  recommend: {
    isOn: (post) => !!post.isRecommend,
    ...({ set: 'recommend_post', unset: 'cancel_recommend' } as const),
    ...({ done: 'recommend_success', undone: 'already_cancel_recommend' } as const),
    kind: 'recommend',
    send: byRest(postRecommend),
  },
  sinkPost: {
    isOn: (post) => post.status === POST_STATUS.sunk,
    ...({ set: 'sinking_post', unset: 'cancel_sinking_post' } as const),
    ...({ done: 'sinking_post_success', undone: 'sinking_post_canceled' } as const),
    kind: 'sinking',
    send: byGateway('sinkPost'),
    value: (post) => post.status,
  },
  postEssence: {
    isOn: (post) => !!post.isEssence,
    ...ESSENCE,
    kind: 'essence',
    send: byGateway('postEssence'),
    value: (_post, isOn) => isOn,
  },
  postTop: {
    isOn: (post) => !!post.isTop,
    ...TOP,
    kind: 'top',
    send: byGateway('postTop'),
    value: (_post, isOn) => isOn,
  },
};

const LABELS: Partial<Record<Operation, Text>> = {
  share: 'share',
  personalShield: 'shield_sb_content',
  del: 'common_btn_del',
  report: 'report',
};

export function labelOf(operation: Operation, post: OperatedPost): string {
  const mark = SWITCHES[operation];
  const key = mark ? mark[mark.isOn(post) ? 'unset' : 'set'] : LABELS[operation];
  return key ? G.LANG[key] : '';
}

function flip(mark: Switch, scene: Scene): void {
  const { post, change } = scene;
  const isOn = !mark.isOn(post);
  const status = isOn ? 1 : 0;
  // There may be no room for another one, as others have pinned posts since the page was loaded.
  const onError = () => void (mark.kind === 'top' && ke.send('UPDATE_CIRCLE_Top'));
  const onOk = () => {
    tell(isOn ? mark.done : mark.undone);
    change(mark.kind, mark.value ? mark.value(post, isOn) : status);
    if (mark !== SWITCHES.collect || !isOn) return;
    G.biCommunity.event('post_collect');
    // Users who save posts may like the app enough to rate it.
    if (knowsTheApp()) void offerRating({ occasion: '收藏动态', delayMs: RATING_DELAY_MS });
  };
  mark.send(post, status, onOk, onError);
}

function ask(content: string, confirm: () => void): void {
  Tools.KeAlert({ title: G.LANG.tips, content, yesText: G.LANG.confirm, noText: G.LANG.cancel, confirm });
}

/** The floating player may still be playing it. */
function silence({ id }: OperatedPost): void {
  if (isSame(voicePlayer.data.voice?.postId, id)) voicePlayer.close();
}

const ACTIONS: Partial<Record<Operation, (scene: Scene) => void>> = {
  share: ({ sharePress }) => sharePress?.(),

  personalShield: ({ post, change }) =>
    ask(`${G.LANG.shield_sb_tips}${worded('。')}`, () => {
      const refresh = () => ke.send('fetch_visitor_post_list');
      const done = () => {
        showLater('already_shield');
        silence(post);
        refresh();
        change('personalShield');
      };
      const hidden = { hiddenStatus: 1, hiddenAccountId: Number(post.createAccountId) };
      ke.waitFor<void>((...answered) => G.postListMgr.postHiddenRel(hidden, ...answered), done, refresh);
    }),

  del: ({ post, change }) =>
    ask(G.LANG.confirm_delete_content, () => {
      const { id, circleId, gambitIdList = [] } = post;
      const [topic_id_a, topic_id_b, topic_id_c] = gambitIdList;
      const done = () => {
        showLater('delete_success');
        silence(post);
        change('del');
        G.biCommunity.event('post_delete', { post_id: id, circle_id: circleId, topic_id_a, topic_id_b, topic_id_c });
      };
      ke.waitFor<unknown>((...answered) => void postDeleteRecover({ postId: id, status: 0 }).then(...answered), done);
    }),

  report({ post, navigation, isNav }) {
    const reportSuccess = () => {
      G.biCommunity.event('report_content', { report_type: '内容' });
      ke.setTimeout(() => tell('report_success'), AFTER_REPORT_MS);
    };
    const params = { uuId: post.id, reportType: '0', reportSource: 'post' };
    const { nickname } = G.postListMgr.getAccountInfoCtrl(post.createAccountId ?? '')?.data ?? {};
    // Copied individually, as the fields of posts in feeds are accessors and not own properties.
    const { title, content, photo, video, voice } = post;
    const options = { params, reportSuccess, content: { nickname, title, content, photo, video, voice } };
    navigation?.push('Report', isNav ? { param: options } : options);
  },
};

export function perform(operation: Operation, scene: Scene): void {
  const mark = SWITCHES[operation];
  if (mark) flip(mark, scene);
  else ACTIONS[operation]?.(scene);
}
