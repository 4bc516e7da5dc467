import { G, ke } from '../../framework';
import { isChatBanned } from '../../model/account/chatBan';

/** What goes on above the page. */
export type Scene = 'rest' | 'write' | 'fly' | 'search' | 'read';

interface Sky {
  scene: Scene;
  hasMusic: boolean;
}

const SHORTEST = 5;
const FLIGHT_MS = 3000;
const FOUND_MS = 1500;
const REPLY_MS = 1000;
const ARRIVAL_MS = 500;
const MUSIC = 'StarMusicState';
const SEEN = 'CSTAR_FIRST_AUTO_PICK_';
const NO_ASK_AGAIN = 'CHOOSE_NO_ASK_AGAIN_';
const ANONYMOUS = 7;
const REFUSED = 0;
const FIRST_WORD = 5;
const PRICE = 10;
const PRIVATE_TALK = 1;

/** The two things that cost diamonds once the free ones of the day are gone. */
const WAYS = {
  emit: {
    price: '$emission_Price',
    accepted: '2',
    title: 'star_starlight_exhausted',
    cost: 'star_emit_consume_diamonds',
    told: 'emit_star_click',
  },
  pick: {
    price: '$extract_Price',
    accepted: '1',
    title: 'star_harvest_exhausted',
    cost: 'star_harvest_consume_diamonds',
    told: 'harvest_stars_click',
  },
} as const;
export type Way = keyof typeof WAYS;

export function freeLeft(way: Way): number {
  const { emissionFreeCount = 0, starCount = 0, extractFreeCount = 0, pickStarCount = 0 } = G.starrySkyCtrl.data;
  return Math.max(0, way === 'emit' ? emissionFreeCount - starCount : extractFreeCount - pickStarCount);
}
export const priceOf = (way: Way): number => Number(ke.D.get('c_star_secret', -1)?.[WAYS[way].price]) || PRICE;

/** A sky full of messages that nobody has signed: one sends them up, picks one, answers it or lets it fly on. */
export class StarrySky extends ke.Emitter<Sky> {
  static override __className = 'G.StarrySky';
  private timers!: ke.Timer[];

  override ctor_b(): void {
    super.ctor_b();
    this.timers = [];
    this.setData({ scene: 'rest', hasMusic: true });
  }
  override dtor_b(): void {
    for (const timer of this.timers) ke.clearTimeout(timer);
    super.dtor_b();
  }
  private after(ms: number, run: () => void): void {
    this.timers.push(ke.setTimeout(run, ms));
  }
  show(scene: Scene): void {
    this.setData({ scene });
  }

  /** `isPicked`: the user comes because a star flew by. */
  async open(isPicked: boolean): Promise<void> {
    ke.emitter.emit('ON_SOULCARD_CLOSE', { from: 0 });
    for (const starType of [0, 1]) G.starrySkyCtrl.starList({ starType }, undefined, () => {});
    if (isPicked)
      this.after(ARRIVAL_MS, () =>
        G.starrySkyCtrl.pickStarlight(
          {},
          () => this.show('read'),
          () => {},
        ),
      );
    if ((await G.LocalStorage.getItem(MUSIC)) === '0') this.setData({ hasMusic: false });
  }
  toggleMusic(): void {
    const hasMusic = !this.data.hasMusic;
    this.setData({ hasMusic });
    void G.LocalStorage.setItem(MUSIC, hasMusic ? '1' : '0');
  }
  sound(name: string): void {
    if (this.data.hasMusic) G.CPlaySound({ module: 'dy/star_music', name });
  }

  /** Asks once whether diamonds may be spent, unless the user has said not to ask again. */
  private async pay(way: Way, go: () => void): Promise<void> {
    const { accepted, title, cost, told } = WAYS[way];
    const isFree = freeLeft(way) > 0;
    G.biCommunity.event(told, { harvest_stars_type: isFree ? '免费' : '付费' });
    if (isFree) return go();
    const num = priceOf(way);
    const spend = (): void => {
      if (Number(G.accCtrl.data.dmd ?? 0) >= num) return go();
      ke.MSG.show(G.LANG.Insufficient_diamonds);
      G.moduleMgr.push('Recharge');
    };
    const key = NO_ASK_AGAIN + G.accCtrl.data.id;
    if ((await G.LocalStorage.getItem(key)) === accepted) return spend();
    G.Tools.KeAlert({
      title: G.LANG[title],
      content: ke.STR.placeholder(G.LANG[cost], { num }),
      ...{ yesText: G.LANG.confirm, noText: G.LANG.cancel, comfirm: spend },
    });
  }

  /** `starType` 1: the text is one of the ready-made ones. */
  emitStar(text: string, isReadyMade: boolean): void {
    if (text.trim().length < SHORTEST) return void ke.MSG.show(G.LANG.star_character_limit);
    const send = () =>
      G.starrySkyCtrl.takeStar({ starContent: text, starType: isReadyMade ? 1 : 0 }, () => {
        ke.MSG.show(G.LANG.star_fly_success);
        this.sound('star_music_emission');
        this.show('fly');
        this.after(FLIGHT_MS, () => this.data.scene === 'fly' && this.show('rest'));
      });
    void this.pay('emit', send);
  }

  pick(): void {
    const found = (): void => {
      this.sound('star_music_extract_succ');
      this.after(FOUND_MS, () => this.show('read'));
    };
    const missed = (): void => {
      this.sound('star_music_extract_fail');
      ke.MSG.show(G.LANG.star_starlight_run);
      this.show('rest');
    };
    void this.pay('pick', () => {
      this.show('search');
      G.starrySkyCtrl.pickStarlight({}, found, missed);
    });
  }

  throwBack(): void {
    const { id: starlightId } = G.starrySkyCtrl.data;
    ke.MSG.show(G.CFG_ID.c_msgCode.THROW_BACK_THE_DRIFT_BOTTLE, () =>
      G.starrySkyCtrl.replyOrThrowStarlight({ starlightId, type: 0 }, () => this.leaveStar('扔回')),
    );
  }
  private leaveStar(match_stage: string): void {
    const harvest_stars_type = freeLeft('pick') > 0 ? '免费' : '付费';
    G.biCommunity.event('harvest_stars_effect', { match_stage, harvest_stars_type });
    this.show('rest');
  }

  /** The answer begins a conversation in which neither knows the other. */
  async reply(text: string): Promise<void> {
    const { id: starlightId, content = '', createAccountId: accountId = '', uid = '', sex } = G.starrySkyCtrl.data;
    if (!G.CheckRealNameAuthentication(PRIVATE_TALK, '私聊发送') || isChatBanned()) return;
    const verdict = await G.APIClient.msgAudit<number>({
      ...{ env: G.appInfo.env, type: 1, content: text, recAccountId: accountId },
      ...{ isFriend: 0, registerDay: 0, callBackId: 0, isHide: 1 },
    }).catch(() => undefined);
    if (verdict === undefined) return;
    if (Number(verdict) === REFUSED) return void ke.MSG.show(G.LANG.review_content_violation);
    this.leaveStar('回复');
    const receiver = { accountId, uid, sex, chatType: ANONYMOUS };
    const talk = { recAccountId: accountId, rid: uid, sex, chatType: ANONYMOUS, sensitive: '2' };
    G.CChatListMgr?.updateRelationWithMsg({ ...talk, message: content, messageType: 'STAR_MSG' }, () => {
      const room = G.CIM_getRoomCtrl(uid, ANONYMOUS);
      if (!room) return;
      room.waitWhenEnter = true;
      room.enter(() => {
        G.starrySkyCtrl.replyOrThrowStarlight({ starlightId, type: 1 });
        void G.LocalStorage.setItem(SEEN + G.accCtrl.data.accountId, '1');
        ke.MSG.show(G.LANG.star_reply_success);
        // Also when the page has been left: the answer is on its way.
        const message = {
          rec: receiver,
          msgType: 'TEXT',
          sendStatus: FIRST_WORD,
          prohibit: 0,
          msgValue: text,
        } as const;
        ke.setTimeout(() => G.CIM_sendMsgByRoomCtrl(room, message), REPLY_MS);
      });
    });
  }
}
