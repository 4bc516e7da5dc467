import type { ReactNode } from 'react';
import { dateOf, readDay } from '../../../data/locale/birthdays';
import { formatDay } from '../../../data/locale/times';
import type { CircleInfo } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import { du, getBottomSpace, NavHeader, Page } from '../../../ui';
import { GREY_550, GREY_850, GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';

const dateText = (time: CircleInfo['mainCompCreate']): string => {
  // A day as text would begin at midnight in London, which is the day before in America.
  const day = readDay(String(time));
  const at = (day ? dateOf(day) : new Date(time ?? Number.NaN)).getTime();
  return Number.isNaN(at) ? '' : formatDay(at);
};
const Fact = ({ label, value, isVerified }: { label: string; value?: string; isVerified?: boolean }): ReactNode => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: du(16) }}>
    <Text style={LABEL}>{label}</Text>
    <Text style={VALUE}>{value}</Text>
    {isVerified && (
      <View style={{ ...row, gap: du(6) }}>
        <Image source="circle_safe" style={{ width: du(28), height: du(28) }} />
        <Text style={{ fontSize: du(22), color: '#5E8CF0' }}>{G.LANG.mainComp}</Text>
      </View>
    )}
  </View>
);
const Block = ({ label, value }: { label: string; value?: string }): ReactNode => (
  <View style={{ gap: du(12), marginTop: du(28) }}>
    <Text style={{ fontSize: du(30), fontWeight: '700', color: GREY_900 }}>{label}</Text>
    <Text style={VALUE}>{value}</Text>
  </View>
);

/** The company that runs a circle. */
export default function CircleOwnerDetail({ route }: ScreenProps<{ circleInfo: CircleInfo }>): ReactNode {
  const { circleInfo: company } = route.params;
  const { LANG } = G;
  const kinds = [LANG.mainCompType_0, LANG.mainCompType_1, LANG.mainCompType_2];
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={G.moduleMgr} center={LANG.mainAccount} />
      <ScrollView contentContainerStyle={{ padding: du(32), paddingBottom: du(32) + getBottomSpace() }}>
        <View style={CARD}>
          <Fact label={LANG.mainCompName} value={company.mainCompName} isVerified />
          <Fact label={LANG.mainCompType} value={kinds[company.mainCompType ?? -1]} />
          <Fact label={LANG.mainCompCreate} value={dateText(company.mainCompCreate)} />
          <Fact label={LANG.mainCompEnd} value={dateText(company.mainCompEnd)} />
          <Block label={LANG.mainCompLicenseCode} value={String(company.mainCompLicenseCode ?? '')} />
          <Block label={LANG.mainCompBusiness} value={company.mainCompBusiness} />
        </View>
      </ScrollView>
    </Page>
  );
}
const CARD = { padding: du(40), gap: du(24), borderRadius: du(32), backgroundColor: '#FFF' } as const;
const LABEL = { fontSize: du(28), color: GREY_550 };
const VALUE = { fontSize: du(28), lineHeight: du(44), color: GREY_850, flexShrink: 1 } as const;
