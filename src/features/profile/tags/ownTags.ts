import { G, ke } from '../../../framework';
import { FIRST_TIME, type TagState, type UserTag } from './TagChoice';

/** Names arrive in one language or in all. */
export const plain = (tag: UserTag): UserTag => {
  const names: unknown = tag.tagName;
  return Array.isArray(names) ? { ...tag, tagName: String(ke.OBJ.getValue(names[0], 'name') ?? '') } : tag;
};

export const ownTags = (): UserTag[] => (G.accCtrl.data.userTags ?? []).map(plain);

/**
 * Loads all available tags, then opens the editor. It replaces all tags of the user, who may have added some on another
 * phone.
 */
export function openTags(state: ke.Emitter<TagState>, biSource: string, onFailure?: () => void): void {
  // Who has to go on without the tags can't go back.
  const wait = onFailure ? ke.waitFor : ke.waitToSee;
  wait(
    (onOk, onError) => {
      const loadAll = () => G.userTagMgr.receiveList(onOk, onError);
      G.accCtrl.getUserInfo(G.accCtrl.data.id ?? '', 'normal', loadAll, onError);
    },
    () => {
      state.setData({ tagList: ownTags(), tagListArr: G.userTagMgr.getSortMbs().map(({ data }) => data) });
      G.moduleMgr.push('UserTagEdit', { param: { ctrl: state, biSource } });
    },
    onFailure,
  );
}

/** Opens the editor from another feature; if the tags can't be loaded, a new user continues without it. */
export function openTagEditor({ biSource = '' }: { biSource?: string }, isUserAcquisition = false): void {
  const state = new ke.Emitter<TagState>();
  state.setData({ isUserAcquisition });
  openTags(state, biSource, biSource === FIRST_TIME ? () => G.moduleMgr.reset('MyHome') : undefined);
}
