import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { transformSize as du } from '../../../ui';
import {
  CPersonHomePage_BigV,
  CPersonHomePage_Circle,
  CPersonHomePage_FollowInfo,
  type PersonProps,
  SECTION,
  TITLE,
  UsrHeader_LV,
} from '../badges/facts';
import { StickyPanel } from './StickyPanel';

const Section = ({ title, children }: { title: string; children: ReactNode }): ReactNode => (
  <View style={SECTION}>
    <Text style={TITLE}>{title}</Text>
    {children}
  </View>
);

function Facts(props: PersonProps): ReactNode {
  const { LANG } = G;
  return (
    <View style={{ padding: du(24), gap: du(20), paddingBottom: du(240) }}>
      <CPersonHomePage_BigV {...props} />
      {!!props.personalInfoCtrl.data.circleList?.length && (
        <Section title={LANG.ta_circle}>
          <CPersonHomePage_Circle {...props} />
        </Section>
      )}
      <Section title={LANG.focus_and_fan}>
        <CPersonHomePage_FollowInfo {...props} />
      </Section>
      <Section title={LANG.community_lv}>
        <UsrHeader_LV {...props} />
      </Section>
    </View>
  );
}

/** What the community knows of a person. */
export function About(props: PersonProps): ReactNode {
  return (
    <StickyPanel>
      <Facts {...props} />
    </StickyPanel>
  );
}
