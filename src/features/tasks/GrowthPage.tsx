import type { ReactNode } from 'react';
import { G } from '../../framework';
import { View } from '../../framework/rx';
import { du, HelpIcon, NavHeader } from '../../ui';
import { GREY_550, GREY_900 } from '../../ui/colours';
import { explain } from '../../ui/community/explain';
import { BAR_HELP } from '../../ui/headers/bar';
import { PaleGround } from '../../ui/kit/PaleGround';
import { softShadow, spread } from '../../ui/layout';
import type { ScreenProps } from '../../ui/screen';

const PAGES = {
  task: { title: 'task_center', told: '任务中心说明', from: '任务中心入口' },
  level: { title: 'grade_center', told: '等级说明', from: '等级中心' },
} as const;

interface GrowthPageProps extends Pick<ScreenProps, 'navigation'> {
  page: keyof typeof PAGES;
  children: ReactNode;
}
/** The layout for tasks and levels, with a button for their rules. */
export function GrowthPage({ page, navigation, children }: GrowthPageProps): ReactNode {
  const { title, told: page_name, from: page_from } = PAGES[page];
  const openRules = (): void => {
    G.biCommunity.event('page_visit', { page_name, page_from });
    explain(page, G.LANG[title]);
  };
  return (
    <View style={{ flex: 1 }}>
      <PaleGround />
      <NavHeader
        navigation={navigation}
        center={G.LANG[title]}
        bgColor="transparent"
        right={<HelpIcon colors={GREY_550} size={du(38)} style={BAR_HELP} onPress={openRules} />}
      />
      {children}
    </View>
  );
}

export const CARD = {
  margin: du(32),
  marginBottom: 0,
  padding: du(28),
  borderRadius: du(28),
  backgroundColor: '#FFF',
  ...softShadow,
} as const;
export const HEADING = { fontSize: du(32), fontWeight: '700', color: GREY_900 } as const;

/** A title with its button. */
export const HEAD = { ...spread, gap: du(20) } as const;
