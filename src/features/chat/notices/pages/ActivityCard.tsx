import type { ReactNode } from 'react';
import { inFigures } from '../../../../data/locale/times';
import type { Notice } from '../../../../data/requests/notices';
import { G } from '../../../../framework';
import { Text } from '../../../../framework/rx';
import { type Banner, du, openBanner, ThumbnailImage } from '../../../../ui';
import { HEADLINE, NoticeCard, WORDS } from './NoticeCard';

function open({ taskId, type: showType, ...notice }: Notice): void {
  G.biCommunity.event('mass_message_click', { mass_message_id: taskId });
  openBanner({ ...(notice as Banner), showType }, notice.roomId);
}

export function ActivityCard({ notice }: { notice: Notice }): ReactNode {
  const { img, title, intro, createTime } = notice;
  return (
    <NoticeCard
      head={img && <ThumbnailImage resizeMode="cover" source={img} style={PICTURE} />}
      time={inFigures(createTime)}
      onPress={() => open(notice)}
    >
      <Text numberOfLines={1} style={HEADLINE}>
        {title}
      </Text>
      {!!intro && <Text style={WORDS}>{intro}</Text>}
    </NoticeCard>
  );
}
const PICTURE = { width: '100%', height: du(300) } as const;
