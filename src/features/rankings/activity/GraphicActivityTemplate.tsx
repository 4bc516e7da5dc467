import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import type { ScreenProps } from '../../../ui/screen';
import { shortenText } from '../../../ui/texts/shorten';
import { LongPicture } from './LongPicture';
import { warnAbout } from './rules';

const LONGEST_TITLE = 10;
interface Params {
  listActivityType?: number;
  listActivityId?: number | string;
}
/** An event shown as a poster. */
export default function GraphicActivityTemplate({ route }: ScreenProps<Params>): ReactNode {
  const { listActivityType: activeType, listActivityId: activeId } = route.params;
  const [poster, setPoster] = useState<{ title?: string; uri?: string }>({});
  useEffect(() => {
    G.partyInfoCtrl.getActivePartyDetail({ activeType, activeId }, () => {
      const activity = G.partyInfoCtrl.data;
      warnAbout(activity);
      const { title = '', imageDetails } = activity;
      const uri = imageDetails ? `${ke.PROJ.fileHost}/${imageDetails}` : undefined;
      setPoster({ title: shortenText(title, LONGEST_TITLE), uri });
    });
  }, [activeType, activeId]);
  return <LongPicture {...poster} />;
}
