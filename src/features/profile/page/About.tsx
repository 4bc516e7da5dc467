import { type ReactNode, useRef } from 'react';
import type { FlatList as List } from 'react-native';
import { G } from '../../../framework';
import { FlatList, Text, View } from '../../../framework/rx';
import { transformSize as du, useStickyList } from '../../../ui';
import {
  CPersonHomePage_BigV,
  CPersonHomePage_Circle,
  CPersonHomePage_FollowInfo,
  type PersonProps,
  SECTION,
  TITLE,
  UsrHeader_LV,
} from '../badges/facts';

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
  const list = useRef<List<never>>(null);
  const sticky = useStickyList(list);
  return (
    <FlatList<never>
      {...sticky}
      ref={list}
      data={[]}
      renderItem={() => null}
      ListHeaderComponent={<Facts {...props} />}
      showsVerticalScrollIndicator={false}
    />
  );
}
