import { type ReactNode, useEffect } from 'react';
import { G } from '../../../framework';
import type { Id } from '../../../model/ids';
import { modal } from '../../../ui/panels/modal';
import type { ScreenProps } from '../../../ui/screen';
import { placeOfTalents, TALENTS } from './lists';
import { TalentRanking } from './TalentRanking';

interface Params {
  circleId: Id;
  type?: number;
  listDateType?: number;
  listType?: number;
}
const explain = (): void =>
  void modal.show('modalWithImage', { title: G.LANG.talent_star_list, content: G.LANG.talent_rule_desc });

export default function TalentPostList({ route }: ScreenProps<Params>): ReactNode {
  const { circleId, type, listDateType, listType } = route.params;
  useEffect(() => G.biCommunity.event('click_starlist', { circle_id: circleId }), [circleId]);
  const { tapIndex, typeIndex } = placeOfTalents(type, listDateType, listType);
  return <TalentRanking type={TALENTS[tapIndex]?.[typeIndex]} circleId={circleId} onPress_Desc={explain} />;
}
