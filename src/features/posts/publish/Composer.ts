import { LIMITS } from '../../../data/config/limits';
import { inFigures } from '../../../data/locale/times';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { AlbumCtrl, AlbumState, ChosenItem } from '../../../ui/media/album';
import type { Topic } from '../post';
import { getImage, getText } from '../text/html';
import { Writing } from '../writing/Writing';
import { announcePost, KINDS } from './announcePost';
import { drafts } from './drafts';
import { PostClip } from './PostClip';
import { publisher } from './Publisher';
import {
  type Category,
  type Circle,
  isLongKind,
  type Kind,
  MOST_TOPICS,
  type Place,
  requestOf,
  type TextPicture,
  type VoiceClip,
  type Written,
} from './request';
import { forgetPictures, storePhotos } from './storedPictures';

/** Initial values from the calling page. */
export interface Preset {
  type?: Kind;
  circle?: Circle;
  topic?: Topic;
  from?: string;
  /** Includes the user's location. */
  locationSelected?: boolean;
  /** Starts with the voice recorder. */
  isPullVoice?: boolean;
  resumeData?: {
    topic?: readonly Topic[];
    circle?: Circle;
    video?: ChosenItem;
    requestParams?: { content?: string };
  };
}

interface ComposerData {
  title: string;
  /** The formatted text of a long post. */
  html: string;
  /** All pictures that were ever inserted into the text. */
  textPictures: readonly TextPicture[];
  topics: readonly Topic[];
  circle: Circle | null;
  category: Category | null;
  location: Place | null;
  /** Disables editing while the post is being sent. */
  isSending: boolean;
}

const NOT_TO_POST = '0';
/** A picture that was chosen is in the text by then, or never. */
const WRITTEN_MS = 5000;
const EMPTY_TEXT = '<div><br></div>';

/** The state of a new post until it is published, saved as a draft or discarded. */
export class Composer extends ke.Emitter<ComposerData> {
  static override __className = 'G.Composer';
  kind!: Kind;
  from?: string;
  writing!: Writing;
  album!: AlbumCtrl;
  /** Updated by the text and by the recorder. */
  clip!: PostClip;
  /** Whether the post was published, kept as a draft or discarded. */
  private isSettled?: boolean;
  /** The draft stays theirs, also when their login has ended. */
  private author?: Id;
  /** The last content that was saved while the user was writing. */
  private backedUp?: string;
  private isPhoneFull?: boolean;
  /** The last content that was sent without an answer, and its id. */
  private sent?: { post: string; onceId: string };

  override ctor_b(): void {
    super.ctor_b();
    this.kind = 'image';
    this.writing = new Writing();
    this.writing.longest = LIMITS.post.longest;
    this.album = new ke.Emitter<AlbumState>();
    this.clip = new PostClip();
    this.setData({
      title: '',
      html: '',
      textPictures: [],
      topics: [],
      isSending: false,
      circle: null,
      category: null,
      location: null,
    });
  }

  override dtor_b(): void {
    super.dtor_b();
    this.clip.destroy();
  }

  get isLong(): boolean {
    return isLongKind(this.kind);
  }
  get media(): readonly ChosenItem[] {
    return this.album.data.selectList ?? [];
  }
  get voice(): VoiceClip | null {
    return this.clip.voice ?? null;
  }

  /** Continues the draft of this type as it is, if there is one; only a missing circle comes from the page that opened it. */
  async open({ type = 'image', from, circle, topic, resumeData }: Preset): Promise<void> {
    this.kind = type;
    this.from = from;
    this.author = G.accCtrl.data.accountId;
    if (type === 'video') this.writing.longestWithNames = LIMITS.post.longestWithVideo;
    const draft = await drafts.read(type);
    if (this.destroyed) return;
    const { video, requestParams, topic: topics = [], circle: usual = null } = resumeData ?? {};
    const given: Partial<Written> = {
      content: requestParams?.content,
      media: video && [video],
      topics: topic ? [topic] : topics.slice(0, MOST_TOPICS),
      circle: circle ?? usual,
    };
    const { title = '', content = '', textPictures = [], ...more } = draft ?? given;
    if (!this.isLong && !this.writing.text) this.writing.begin(content, more.mentions);
    if (more.media?.length) this.album.setData({ selectList: more.media });
    if (more.voice) this.clip.resume(more.voice);
    this.setData({
      title,
      html: this.isLong ? content : '',
      textPictures,
      topics: more.topics ?? [],
      circle: more.circle ?? circle ?? null,
      category: more.category ?? null,
      location: more.location ?? null,
    });
    if (more.onceId) this.sent = { post: JSON.stringify(this.written), onceId: more.onceId };
  }
  /** Another page has led back to this post, which takes from there what it lacks. */
  returnFrom({ circle, topic }: Pick<Preset, 'circle' | 'topic'>): void {
    if (topic && this.isEmpty) this.setData({ topics: [topic] });
    if (circle && !this.data.circle) this.setData({ circle });
  }

  /** The post, with the earlier id if nothing has changed since the last attempt. */
  private get withEarlierId(): Written {
    const { written, sent } = this;
    return sent?.post === JSON.stringify(written) ? { ...written, onceId: sent.onceId } : written;
  }
  get written(): Written {
    const { title = '', html = '', textPictures = [], topics = [], circle, category, location } = this.data;
    const post = { kind: this.kind, title, topics, circle, category, location, mentions: this.writing.mentions };
    if (!this.isLong) {
      return { ...post, content: this.writing.text, media: this.media, textPictures: [], voice: this.voice };
    }
    // Pictures may have been removed from the text or moved.
    const left = getImage(html).flatMap((source) => textPictures.find(({ uri }) => uri === source) ?? []);
    return { ...post, content: html, media: [], textPictures: left, voice: null };
  }
  /** Long posts need a title, others any content. */
  get isReady(): boolean {
    if (this.isLong) return !!this.data.title?.trim();
    return !!this.writing.text.trim() || this.media.length > 0 || !!this.voice;
  }
  get isEmpty(): boolean {
    const { title, content, media, voice, topics, circle, category, location } = this.written;
    const hasText = this.isLong
      ? content !== EMPTY_TEXT && !!(getText(content).trim() || content.includes('<img'))
      : !!content.trim();
    return !(hasText || title || media.length || voice || topics.length || circle || category || location);
  }

  /** What belongs to the post, but isn't part of it yet, such as pictures that are being read. */
  private coming?: Promise<unknown>;
  waitFor(step: Promise<unknown>): void {
    this.coming = Promise.allSettled([this.coming, step]);
  }
  /** Resolves once the long text contains the picture; not forever, as the user may have undone it. */
  whenWritten(source: string): Promise<void> {
    return new Promise((done) => {
      const look = () => {
        if (!getImage(this.data.html ?? '').includes(source)) return;
        ke.clearTimeout(timer);
        this.off('html', look);
        done();
      };
      const timer = ke.setTimeout(() => {
        this.off('html', look);
        done();
      }, WRITTEN_MS);
      this.on('html', look);
    });
  }

  /** Resolves with whether it is saved; otherwise the user goes on writing. */
  async saveDraft(): Promise<boolean> {
    if (this.coming) await this.coming;
    return this.keep();
  }
  private async keep(): Promise<boolean> {
    this.isSettled = true;
    const written = this.withEarlierId;
    this.isSettled = await drafts.save(written, this.author);
    return this.isSettled;
  }
  discard(): void {
    this.isSettled = true;
    void drafts.forget(this.kind);
    forgetPictures(this.written);
    this.clip.discard();
  }

  private get isUnsaved(): boolean {
    return !this.isSettled && !this.isEmpty;
  }
  /** Saves the draft while the user goes on writing, as the phone may close an app in the background. */
  backUp(): void {
    if (!this.isUnsaved) return;
    const written = storePhotos(this.withEarlierId);
    const text = JSON.stringify(written);
    if (text === this.backedUp) return;
    this.backedUp = text;
    // The next time the photos are already stored.
    this.album.setData({ selectList: written.media });
    void drafts.save(written, this.author).then((isSaved) => {
      this.isPhoneFull = !isSaved;
    });
  }
  /** The same after a change. A phone without space says so only once. */
  backUpChange(): void {
    if (!this.isPhoneFull && !this.data.isSending) this.backUp();
  }
  /** The page has closed. If a notice or the end of the login has led the user away, the post stays as a draft. */
  leave(): void {
    if (this.isUnsaved) void this.keep();
    this.destroy();
  }

  /** Resolves with whether the composer can close: the post is published, or the upload continues in the background. */
  async publish(): Promise<boolean> {
    if (isBanned()) return false;
    if (G.bizInfoCtrl.data.isRecording) {
      ke.MSG.show(G.LANG.recording);
      return false;
    }
    this.setData({ isSending: true });
    if (this.coming) await this.coming;
    const written = this.withEarlierId;
    if (written.media.length || written.textPictures.length || written.voice) {
      try {
        if (!(await publisher.start(written, this.from))) return false;
        this.isSettled = true;
        return true;
      } finally {
        this.setData({ isSending: false });
      }
    }
    const { onceId = ke.genUk() } = written;
    this.sent = { post: JSON.stringify(this.written), onceId };
    // With this id, the draft isn't published twice if the app ends before the answer.
    void drafts.saveSent({ ...written, onceId }, this.author);
    try {
      await G.APIClient.postCreate({ ...requestOf(written, G.accCtrl.data.accountId ?? ''), onceId });
    } catch (error) {
      // The user has been told the reason, and the input stays.
      G.log.info('The post was not published', error);
      G.biCommunity.event('publish_fail', { publish_type: KINDS[this.kind] });
      return false;
    } finally {
      this.setData({ isSending: false });
    }
    this.isSettled = true;
    void drafts.forget(this.kind);
    announcePost(written, this.from);
    return true;
  }
}

function isBanned(): boolean {
  const { banType, banEndTimeStamp = 0 } = G.accCtrl.data;
  if (!String(banType ?? '').includes(NOT_TO_POST) || Number(banEndTimeStamp) < ke.DATE.now()) return false;
  ke.MSG.show(CFG_ID.c_msgCode.COMMENT_PERMISSION_CLOSED_NOTICE, { releasetime_4: inFigures(banEndTimeStamp) });
  return true;
}
