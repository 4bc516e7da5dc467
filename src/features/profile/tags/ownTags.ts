import { useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import { FIRST_TIME, type TagState, type UserTag } from './TagChoice';

/** Names arrive in one language or in all. */
const plain = (tag: UserTag): UserTag => {
  const names: unknown = tag.tagName;
  return Array.isArray(names) ? { ...tag, tagName: String(ke.OBJ.getValue(names[0], 'name') ?? '') } : tag;
};

const ownTags = (): UserTag[] => (G.accCtrl.data.userTags ?? []).map(plain);

/** Keeps the tags of `state` equal to those of the record, which may also change on another phone. */
export function useTagsOf(record: ke.Emitter<{ userTags?: UserTag[] }>, state: ke.Emitter<TagState>): void {
  useData(record, ['userTags']);
  const { userTags } = record.data;
  useEffect(() => void state.setData({ tagList: (userTags ?? []).map(plain) }), [state, userTags]);
}

/** The user's own tags, updated by the server and by the editor. */
export function useOwnTags(): ke.Emitter<TagState> {
  const [state] = useState(() => {
    const tags = new ke.Emitter<TagState>();
    tags.setData({ tagList: ownTags() });
    return tags;
  });
  useTagsOf(G.accCtrl, state);
  return state;
}

/** Loads all available tags, then opens the editor. */
export function openTags(state: ke.Emitter<TagState>, biSource: string, onFailure?: () => void): void {
  // Who has to go on without the tags can't go back.
  const wait = onFailure ? ke.waitFor : ke.waitToSee;
  wait(
    (...answered) => G.userTagMgr.receiveList(...answered),
    () => {
      state.setData({ tagListArr: G.userTagMgr.getSortMbs().map(({ data }) => data) });
      G.moduleMgr.push('UserTagEdit', { param: { ctrl: state, biSource } });
    },
    onFailure,
  );
}

/** Opens the editor from another feature; if the tags can't be loaded, a new user continues without it. */
export function openTagEditor({ biSource = '' }: { biSource?: string }, isUserAcquisition = false): void {
  const state = new ke.Emitter<TagState>();
  // The editor replaces all tags, so it has to start with the current ones.
  state.setData({ tagList: ownTags(), isUserAcquisition });
  openTags(state, biSource, biSource === FIRST_TIME ? () => G.moduleMgr.reset('MyHome') : undefined);
}
