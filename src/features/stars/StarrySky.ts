import { Keyboard } from 'react-native';
import { G, ke } from '../../framework';
import { isChatBanned } from '../../model/account/chatBan';
import { tellFailure } from '../../model/failures';
import { canPayDiamonds } from '../../ui/diamonds';
import { CDraStarTimes, NO_ASK_AGAIN } from './dialogs';
import { CStarSound, hasStarMusic, STAR_SOUND, setStarMusicState } from './sounds';

/** What goes on above the page. */
export type Scene = 'rest' | 'write' | 'fly' | 'search' | 'read';

interface Sky {
  scene: Scene;
  hasMusic: boolean;
  /** What the user writes; it stays when they think about the price. */
  text: string;
  /** Ready-made words fly by and can be caught. */
  isDrifting: boolean;
}

const SHORTEST = 5;
const FLIGHT_MS = 3000;
const FOUND_MS = 1500;
const REPLY_MS = 1000;
const ARRIVAL_MS = 500;
const DRAWER_MS = 500;
const UNDER_MAINTENANCE = 4150;
const SEEN = 'CSTAR_FIRST_AUTO_PICK_';
const ANONYMOUS = 7;
const REFUSED = 0;
const FIRST_WORD = 5;
const PRICE = 10;
const PRIVATE_TALK = 1;

/** The two things that cost diamonds once the free ones of the day are gone. */
const WAYS = {
  emit: {
    price: '$emission_Price',
    title: 'star_starlight_exhausted',
    cost: 'star_emit_consume_diamonds',
    confirm: 'confirm',
    /** Whoever was only asked about picks is asked again. */
    accepted: ['2'],
    place: '11',
  },
  pick: {
    price: '$extract_Price',
    title: 'star_harvest_exhausted',
    cost: 'star_harvest_consume_diamonds',
    confirm: 'harvest',
    accepted: ['1', '2'],
    place: '10',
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
  private isSending?: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this.timers = [];
    this.setData({ scene: 'rest', hasMusic: true, text: '', isDrifting: false });
    ke.emitter.on(STAR_SOUND, this.hear, this);
  }
  override dtor_b(): void {
    for (const timer of this.timers) ke.clearTimeout(timer);
    ke.emitter.off(STAR_SOUND, this.hear, this);
    ke.emitter.emit('ON_SOULCARD_VISIABLE');
    super.dtor_b();
  }
  private after(ms: number, run: () => void): void {
    this.timers.push(ke.setTimeout(run, ms));
  }
  show(scene: Scene): void {
    this.setData({ scene, isDrifting: false });
  }
  /** The user writes, or has caught ready-made words. */
  write(text: string): void {
    this.setData({ text });
  }
  catchWords(text: string): void {
    this.write(text);
    CStarSound.play('star_music_btn');
    G.biCommunity.event('almighty_starlight', { copywriting_star: text });
  }
  leaveWriting(): void {
    this.write('');
    this.show('rest');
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
    this.setData({ hasMusic: await hasStarMusic() });
  }
  toggleMusic(): void {
    const hasMusic = !this.data.hasMusic;
    this.setData({ hasMusic });
    setStarMusicState(hasMusic ? '1' : '0');
  }
  private hear(name: string): void {
    if (this.data.hasMusic) G.CPlaySound({ module: 'dy/star_music', name });
  }

  /** Asks whether diamonds may be spent, unless the user has said not to ask again. */
  private async pay(way: Way, go: () => void): Promise<void> {
    if (freeLeft(way) > 0) return go();
    const { accepted, title, cost, confirm, place } = WAYS[way];
    const num = priceOf(way);
    const spend = () => void (canPayDiamonds({ diamonds: num, place, isTold: true }) && go());
    const choice = await G.LocalStorage.getItem(NO_ASK_AGAIN + G.accCtrl.data.id);
    if (accepted.some((one) => one === choice)) return spend();
    this.show('rest');
    CDraStarTimes.show({
      ...{ title: G.LANG[title], content: ke.STR.placeholder(G.LANG[cost], { num }), isEmit: way === 'emit' },
      ...{ cancel: G.LANG.cancel, confirm: G.LANG[confirm], onConfirm: spend },
    });
  }
  private tell(event: string, more: object = {}): void {
    const kind = event === 'harvest_stars' ? 'pick' : 'emit';
    G.biCommunity.event(event, { ...more, harvest_stars_type: freeLeft(kind) > 0 ? '免费' : '付费' });
  }

  openWriting(): void {
    this.show('write');
    this.tell('emit_star_click', { emit_star_position: '星光首页' });
  }
  emitStar(): void {
    const { text = '' } = this.data;
    if (G.dataInfoCtrl.data.commonSwitch?.send_starry_sky_phone && (G.accCtrl.data.phone ?? '').length <= 1) {
      Keyboard.dismiss();
      this.after(DRAWER_MS, () => G.CDraBindPhone.show({ content: G.LANG.please_complete_the_swap }));
      return;
    }
    if (text.trim().length < SHORTEST) {
      this.write(text.trim());
      return void ke.MSG.show(G.LANG.star_character_limit);
    }
    this.tell('emit_star_click', { emit_star_position: '弹框按钮' });
    void this.pay('emit', () => this.send(text));
  }
  private send(text: string): void {
    if (this.isSending) return;
    this.isSending = true;
    const isReadyMade = G.starrySkyCtrl.data.universalStar?.includes(text);
    const sent = (): void => {
      this.isSending = false;
      ke.MSG.show(G.LANG.star_fly_success);
      CStarSound.play('star_music_emission');
      this.write('');
      this.show('fly');
      this.after(FLIGHT_MS, () => this.data.scene === 'fly' && this.show('rest'));
    };
    const failed: ke.OnError = (error) => {
      this.isSending = false;
      tellFailure(error);
    };
    G.starrySkyCtrl.takeStar({ starContent: text, starType: isReadyMade ? 1 : 0 }, sent, failed);
  }

  pick(): void {
    this.tell('harvest_stars');
    const tell = (match_success: boolean, stars_id: unknown = 0) => {
      const harvest_stars_type = freeLeft('pick') >= 0 ? '免费' : '付费';
      G.biCommunity.event('harvest_stars_result', { match_success, stars_id, harvest_stars_type });
    };
    const found = (): void => {
      CStarSound.play('star_music_extract_succ');
      tell(true, G.starrySkyCtrl.data.id);
      this.after(FOUND_MS, () => this.show('read'));
    };
    const missed: ke.OnError = (error) => {
      CStarSound.play('star_music_extract_fail');
      tellFailure(error);
      if (error.code !== UNDER_MAINTENANCE) tell(false);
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

/** What everything in the sky is given. */
export interface SkyProps {
  starCtrl: StarrySky;
}
