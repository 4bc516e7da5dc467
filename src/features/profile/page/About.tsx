import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { du } from '../../../ui';
import {
  FollowCounts,
  LevelBadge,
  PersonCircles,
  type PersonProps,
  SECTION,
  TITLE,
  VerifiedBadge,
} from '../badges/facts';
import { StickyPanel } from './StickyPanel';

const Section = ({ title, children }: { title: string; children: ReactNode }): ReactNode => (
  <View style={SECTION}>
    <Text style={TITLE}>{title}</Text>
    {children}
  </View>
);

interface AboutProps extends PersonProps {
  isMine: boolean;
}

function Facts({ isMine, ...props }: AboutProps): ReactNode {
  const { LANG } = G;
  return (
    <View style={{ padding: du(32), paddingTop: du(36), gap: du(20), paddingBottom: du(240) }}>
      <VerifiedBadge {...props} />
      {!!props.personalInfoCtrl.data.circleList?.length && (
        <Section title={isMine ? LANG.my_circle : LANG.ta_circle}>
          <PersonCircles {...props} />
        </Section>
      )}
      <Section title={LANG.focus_and_fan}>
        <FollowCounts {...props} />
      </Section>
      <Section title={LANG.community_lv}>
        <LevelBadge {...props} />
      </Section>
    </View>
  );
}

/** The facts on a user's profile. */
export function About(props: AboutProps): ReactNode {
  return (
    <StickyPanel>
      <Facts {...props} />
    </StickyPanel>
  );
}
