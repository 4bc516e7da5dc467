import { Keyboard } from 'react-native';
import { LIMITS } from '../../data/config/limits';
import { STAR_ANSWER } from '../../data/config/stars';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { playSound } from '../../ui';
import { BindPhone } from '../../ui/binding/BindPhone';
import { kindOf, payFor, type Question, type StarAction } from './actions';
import { answerStar } from './answer';
import { findKeptStar, forgetStar, keepStar } from './caught';
import { PriceDialog } from './dialogs';
import { hasStarMusic, setStarMusicState } from './sounds';

/** The running animation: a star is sent, a star arrives, or one is missed. */
export type Flight = 'fly' | 'near' | 'miss';
export type Scene = 'rest' | 'write' | 'read' | Flight;

interface Sky {
  scene: Scene;
  /** Unknown until the setting has been read. */
  hasMusic: boolean;
  /** The entered text, which is kept while the user considers the price. */
  text: string;
  /** Whether suggested texts are shown. */
  isDrifting: boolean;
  /** Prevents sending the same text again. */
  isSending: boolean;
}

const FLIGHT_MS = 3000;
const FOUND_MS = 1500;
const ARRIVAL_MS = 500;
const DRAWER_MS = 500;
const { FUNCTION_MAINTENANCE } = CFG_ID.c_msgCode;
const MEN = 1;

/** The state of the sky with its anonymous messages: users send stars, catch one, answer it or let it go. */
export class StarrySky extends ke.Emitter<Sky> {
  static override __className = 'G.StarrySky';
  private timers!: ke.Timer[];

  override ctor_b(): void {
    super.ctor_b();
    this.timers = [];
    this.setData({ scene: 'rest', text: '', isDrifting: false, isSending: false });
  }
  override dtor_b(): void {
    for (const timer of this.timers) ke.clearTimeout(timer);
    super.dtor_b();
  }
  private after(ms: number, run: () => void): void {
    this.timers.push(ke.setTimeout(run, ms));
  }
  private show(scene: Scene): void {
    this.setData({ scene, isDrifting: false });
  }
  /** Plays an animation, then returns to the sky. */
  private play(flight: Flight): void {
    this.show(flight);
    this.after(FLIGHT_MS, () => this.data.scene === flight && this.show('rest'));
  }

  /** Loads the suggested texts and those that float in the sky. */
  loadTexts(): void {
    for (const starType of [0, 1]) G.starrySkyCtrl.starList({ starType }, undefined, ke.quietly);
  }
  /** `isPicked` means that the user has pressed a star on another page. */
  async open(isPicked: boolean): Promise<void> {
    ke.send('ON_SOULCARD_CLOSE', { from: 0 });
    this.loadTexts();
    const take = () => this.pay('pick', () => this.catchStar(() => this.show('read')));
    const [hasMusic, hasStar] = await Promise.all([hasStarMusic(), findKeptStar()]);
    if (this.destroyed) return;
    this.setData({ hasMusic });
    if (hasStar) this.show('read');
    else if (isPicked) this.after(ARRIVAL_MS, take);
  }
  toggleMusic(): void {
    const hasMusic = !this.data.hasMusic;
    this.setData({ hasMusic });
    setStarMusicState(hasMusic ? '1' : '0');
  }
  private sound(name: string): void {
    if (this.data.hasMusic) playSound({ module: 'dy/star_music', name });
  }
  /** The sound of a pressed button. */
  readonly ring = (): void => this.sound('star_music_btn');
  private pay(action: StarAction, go: () => void): void {
    const ask = (question: Question) => {
      this.show('rest');
      PriceDialog.show(question);
    };
    payFor(action, { go, ask });
  }

  // Sending a star

  openWriting(): void {
    this.show('write');
    G.biCommunity.event('emit_star_click', { emit_star_position: '星光首页', harvest_stars_type: kindOf('emit') });
  }
  /** Closes the form; its text is there again when it opens the next time. */
  putAside(): void {
    this.show('rest');
  }
  leaveWriting(): void {
    this.write('');
    this.show('rest');
  }
  /** Opens the form, with a suggested text if the user has caught one. */
  write(text: string): void {
    this.setData({ text });
  }
  catchWords(text: string): void {
    this.write(text);
    this.ring();
    G.biCommunity.event('almighty_starlight', { copywriting_star: text });
  }
  emitStar(): void {
    const { text = '' } = this.data;
    if (G.dataInfoCtrl.data.commonSwitch?.send_starry_sky_phone && (G.accCtrl.data.phone ?? '').length <= 1) {
      Keyboard.dismiss();
      this.after(DRAWER_MS, () => BindPhone.show({ content: G.LANG.please_complete_the_swap }));
      return;
    }
    if (text.trim().length < LIMITS.star.shortest) {
      this.write(text.trim());
      return void ke.MSG.show(G.LANG.star_character_limit);
    }
    G.biCommunity.event('emit_star_click', { emit_star_position: '弹框按钮', harvest_stars_type: kindOf('emit') });
    this.pay('emit', () => this.send(text));
  }
  private send(text: string): void {
    const isReadyMade = G.starrySkyCtrl.data.universalStar?.includes(text);
    const sent = (): void => {
      ke.MSG.show(G.LANG.star_fly_success);
      this.sound('star_music_emission');
      this.setData({ text: '' });
      this.play('fly');
    };
    // The text is still in the form.
    const failed = () => this.show('write');
    const star = { starContent: text, starType: isReadyMade ? 1 : 0 };
    ke.waitFor((...answered) => G.starrySkyCtrl.takeStar(star, ...answered), sent, failed);
  }

  // Receiving a star

  pick(): void {
    G.biCommunity.event('harvest_stars', { harvest_stars_type: kindOf('pick') });
    this.pay('pick', () => {
      if (this.data.isSending) return;
      this.setData({ isSending: true });
      const answered = (end: () => void): void => {
        if (this.destroyed) return;
        this.setData({ isSending: false });
        end();
      };
      const missed: ke.OnError = (error) => answered(() => this.missed(error));
      this.catchStar(() => answered(() => this.found()), missed);
    });
  }
  private catchStar(found: () => void, missed?: ke.OnError): void {
    const take = (): void => {
      keepStar();
      found();
    };
    G.starrySkyCtrl.pickStarlight({}, take, missed);
  }
  private found(): void {
    const { starrySkyLikeType, likeLangType: language_preference } = G.accCtrl.data;
    const gender_preference = starrySkyLikeType === MEN ? '男' : '女';
    const preference = { gender_preference, language_preference, preference_type: '星空秘密' };
    this.reportResult(true, G.starrySkyCtrl.data.id);
    G.biCommunity.event('proportion_preference', preference);
    this.sound('star_music_extract_succ');
    this.show('near');
    this.after(FOUND_MS, () => this.show('read'));
  }
  private missed(error: ke.NetError): void {
    this.sound('star_music_extract_fail');
    if (error.code === FUNCTION_MAINTENANCE) return this.show('rest');
    this.reportResult(false, 0);
    this.play('miss');
  }
  private reportResult(match_success: boolean, stars_id: unknown): void {
    const { extractFreeCount = 0, pickStarCount = 0 } = G.starrySkyCtrl.data;
    const harvest_stars_type = extractFreeCount >= pickStarCount ? '免费' : '付费';
    G.biCommunity.event('harvest_stars_result', { match_success, stars_id, harvest_stars_type });
  }

  throwBack(): void {
    // An answer on its way would end the star below the question.
    if (this.data.isSending) return;
    const { id: starlightId } = G.starrySkyCtrl.data;
    const gone = () => this.leaveStar('扔回');
    ke.MSG.show(CFG_ID.c_msgCode.THROW_BACK_THE_DRIFT_BOTTLE, () =>
      ke.waitFor((...answered) => {
        G.starrySkyCtrl.replyOrThrowStarlight({ starlightId, type: STAR_ANSWER.thrownBack }, ...answered);
      }, gone),
    );
  }
  /** The star stays open until the answer has been sent. */
  async reply(text: string): Promise<void> {
    if (this.data.isSending) return;
    this.setData({ isSending: true });
    const isSent = await answerStar(text);
    if (this.destroyed) return;
    this.setData({ isSending: false });
    if (isSent) this.leaveStar('回复');
  }
  private leaveStar(match_stage: string): void {
    forgetStar();
    G.biCommunity.event('harvest_stars_effect', { match_stage, harvest_stars_type: kindOf('pick') });
    this.show('rest');
  }
}

/** The props of all components on the page. */
export interface SkyProps {
  starCtrl: StarrySky;
}
