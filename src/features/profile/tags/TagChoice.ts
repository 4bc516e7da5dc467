import { CFG_ID } from '../../../data/messages';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { CommCacheKey } from '../../../model/storage/keys';

export type UserTag = RecordOf<'IuserTag'>;
export type TagType = RecordOf<'IUserTagTypeAndTags'>;

/** The state that the editor shares with its caller. */
export interface TagState {
  /** The account's current tags. */
  tagList?: UserTag[];
  /** All available tags by category. */
  tagListArr: TagType[];
  isUserAcquisition?: boolean;
  newTagList: UserTag[];
  /** The user is new and has not seen the main tabs yet. */
  isInit: boolean;
}

export const FIRST_TIME = '标签引导完善页';
const MOST = 15;
const { SAVE_SUCCESSFULLY, TAG_AMOUNT_LIMITE } = CFG_ID.c_msgCode;
const SHOWN = 1;

export const isShown = ({ status }: UserTag): boolean => status === SHOWN;

/** The selection of profile tags. */
export class TagChoice {
  constructor(
    readonly state: ke.Emitter<TagState>,
    private readonly biSource: string,
  ) {
    state.setData({ newTagList: (state.data.tagList ?? []).filter(Boolean), isInit: biSource === FIRST_TIME });
  }

  open(): void {
    void G.LocalStorage.setItem(`${CommCacheKey.TAG_EDITOR_SEEN}${G.accCtrl.data.accountId}`, '1');
    this.state.on('goBack', this.leave);
    this.state.on('updateTagList', this.save);
    G.NativeUtil.closePage();
  }
  close(): void {
    this.state.off('goBack', this.leave);
    this.state.off('updateTagList', this.save);
  }

  get chosen(): readonly UserTag[] {
    return this.state.data.newTagList ?? [];
  }
  get canGoBack(): boolean {
    return !this.state.data.isInit || !!this.state.data.isUserAcquisition;
  }
  get hasChanged(): boolean {
    const { tagList = [] } = this.state.data;
    return tagList.length !== this.chosen.length || tagList.some(({ id }, at) => !isSame(id, this.chosen[at]?.id));
  }
  /** Categories that contain any tags. */
  get types(): TagType[] {
    return (this.state.data.tagListArr ?? []).filter(({ userTags = [] }) => userTags.some(isShown));
  }
  has = ({ id }: UserTag): boolean => this.chosen.some((tag) => isSame(tag.id, id));

  readonly toggle = (tag: UserTag) => {
    if (this.has(tag))
      return void this.state.setData({ newTagList: this.chosen.filter(({ id }) => !isSame(id, tag.id)) });
    if (this.chosen.length >= MOST) return void ke.MSG.show(TAG_AMOUNT_LIMITE);
    this.state.setData({ newTagList: [...this.chosen, tag] });
    this.state.emit('addTag');
  };

  readonly leave = () => {
    const { isInit, isUserAcquisition } = this.state.data;
    if (isInit || isUserAcquisition) G.moduleMgr.reset('MyHome');
    else G.moduleMgr.goBack();
  };

  /** The editor stays open until the server has saved the selection. */
  readonly save = (tags: readonly UserTag[] = this.chosen) => {
    const userTagIdList = tags.map(({ id }) => id);
    ke.waitFor(
      (...answered) => G.accCtrl.updateUserInfo({ userTagIdList }, ...answered),
      () => {
        ke.MSG.show(SAVE_SUCCESSFULLY);
        G.biCommunity.event('personal_tag_change', { position: this.biSource, tag_use: tags.some(isShown) });
        G.accCtrl.setData({ userTags: [...tags] });
        ke.send('KeUpdateUserTagList', [...tags]);
        this.leave();
      },
    );
  };
}
