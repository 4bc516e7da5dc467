import type { ConfigRow } from '../../../data';
import { G, ke } from '../../../framework';
import { isOwnId } from '../../../model/account/own';
import { convertRelationType, INTIMACY_RESOURCE_DICT, nameOfKind, IntimacyRecordType as Type } from '../pair/kinds';
import type { Milestone } from '../pair/records';

interface Book {
  intimacyType: unknown;
  /** The other user's name. */
  name: string;
}

/** The text of a milestone. Its id consists of the type, a separator and a value, which differ between types. */
export function milestoneText({ eventId, sponsorAccountId, count }: Milestone, { intimacyType, name }: Book): string {
  const id = String(eventId ?? '');
  const value = Number(id.slice(2));
  const relation = nameOfKind(intimacyType);
  const { LANG } = G;
  const { placeholder } = ke.STR;
  switch (Number(id[0])) {
    case Type.ESTABLISH_RELATIONSHIP:
      return placeholder(LANG.intimacy_we_together_walk_time_1, { relation: nameOfKind(value) });
    case Type.INTIMACY_LEVEL_UP:
      return placeholder(LANG.intimacy_we_together_walk_time_2, { relation, num: value });
    case Type.ESTABLISH_RELATIONSHIP_CHAT_WITH_EACH_OTHER_COUNT:
      return placeholder(LANG.intimacy_we_together_walk_time_3, { num: value });
    case Type.INTIMACY_SCENE_UNLOCKING: {
      const { SCENE_NAME_MAP } = INTIMACY_RESOURCE_DICT[convertRelationType(intimacyType)];
      return placeholder(LANG.intimacy_we_together_walk_time_4, { scene_name: SCENE_NAME_MAP[value] ?? '' });
    }
    case Type.ESTABLISH_RELATIONSHIP_CP_DAY_COUNT:
      return placeholder(LANG.intimacy_we_together_walk_time_5, { num: value });
    case Type.ESTABLISH_RELATIONSHIP_DAY_COUNT: {
      const words = { relation: nameOfKind(id[2]), num: Number(id.slice(4)) };
      return placeholder(LANG.intimacy_we_together_walk_time_6, words);
    }
    case Type.ESTABLISH_RELATIONSHIP_GIFT_SPECIFIC_GIFTS: {
      const gift = { gift_name: ke.D.get<ConfigRow<'c_item'>>('c_item', value)?.name ?? '', num: count ?? 1 };
      return isOwnId(sponsorAccountId)
        ? placeholder(LANG.intimacy_we_together_walk_time_7, { ...gift, gifted_party: name })
        : placeholder(LANG.intimacy_we_together_walk_time_8, { ...gift, giver_name: name });
    }
    default:
      return '';
  }
}
