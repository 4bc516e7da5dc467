import { useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import { ownTags, plain } from './ownTags';
import type { TagState, UserTag } from './TagChoice';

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
