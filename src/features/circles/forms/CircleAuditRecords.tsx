import { type ReactNode, useRef } from 'react';
import type { TextKey } from '../../../data/lang';
import { formatMoment } from '../../../data/locale/times';
import type { CircleApplication } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { Image, Text, useHear, View } from '../../../framework/rx';
import { obtainCircleAuditRecords } from '../../../model/rest/services';
import {
  Button,
  CacheImage,
  du,
  HelpIcon,
  NavHeader,
  Page,
  PagedList,
  type PagedListHandle,
  pagesOf,
  Tabs,
} from '../../../ui';
import { DANGER, GREY_550, GREY_800, GREY_850, GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { BAR_HELP } from '../../../ui/headers/bar';
import { UNDERLINED } from '../../../ui/headers/TabMark';
import { row } from '../../../ui/layout';
import { useReturn } from '../../../ui/pages/useReturn';
import { TYPE } from './draft';

const STATUS = { PENDING: 1, PASSED: 2, REFUSED: 3 } as const;
const PAGE_SIZE = 10;

const TITLES: readonly TextKey[] = [
  ...(['circle_create', 'circle_name_change', 'circle_logo_change', 'circle_catalog_change'] as const),
  'circle_short_desc_change',
];
const BADGES: Readonly<Record<number, { text: TextKey; colour: string }>> = {
  [STATUS.PENDING]: { text: 'in_review', colour: '#B8650A' },
  [STATUS.PASSED]: { text: 'review_success', colour: '#1C8653' },
  [STATUS.REFUSED]: { text: 'review_fail', colour: DANGER },
};
const TABS = [
  { key: '0', title: 'all' },
  { key: '1', title: 'in_review' },
  { key: '3', title: 'review_fail' },
  { key: '2', title: 'review_success' },
] as const;

const Line = ({ label, value }: { label: string; value?: string }): ReactNode => (
  <View style={{ flexDirection: 'row', gap: du(12) }}>
    {/* Only some of the labels end with a colon. */}
    <Text style={LABEL}>{label.replace(/[:：]\s*$/, '')}</Text>
    <Text style={{ flex: 1, fontSize: du(27), lineHeight: du(38), color: GREY_850 }}>{value}</Text>
  </View>
);

function Card({ one }: { one: CircleApplication }): ReactNode {
  const { LANG } = G;
  const { id, type, status, name, icon, catalogName, title, reason = '' } = one;
  const badge = BADGES[status];
  const isAbout = (kind: number): boolean => type === TYPE.CREATE || type === kind;
  const again = () => G.moduleMgr.navigate('CircleAuditDetail', { param: { id, type } });
  return (
    <View style={CARD}>
      <View style={HEAD}>
        <Image source="circle_records_op_icon" style={{ width: du(36), height: du(36) }} />
        <Text style={{ flex: 1, fontSize: du(30), fontWeight: '700', color: GREY_900 }}>
          {LANG[TITLES[type] ?? 'circle_short_desc_change']}
        </Text>
        {badge && (
          <Text style={[BADGE, { color: badge.colour, backgroundColor: `${badge.colour}1F` }]}>{LANG[badge.text]}</Text>
        )}
      </View>
      <Line label={LANG.circle_name} value={name} />
      {isAbout(TYPE.LOGO) && (
        <View style={{ ...row, gap: du(12) }}>
          <Text style={LABEL}>{LANG.circle_logo}</Text>
          <CacheImage source={{ uri: icon }} resizeMode="cover" style={LOGO} />
        </View>
      )}
      {isAbout(TYPE.CATALOG) && <Line label={LANG.circle_catalog} value={catalogName} />}
      {isAbout(TYPE.TITLE) && !!title && <Line label={LANG.circle_short_desc} value={title} />}
      <Line label={LANG.submit_time} value={formatMoment(one.date)} />
      {status !== STATUS.PENDING && badge && <Line label={LANG.review_time} value={formatMoment(one.auditTime)} />}
      {status === STATUS.REFUSED && (
        <>
          <Text style={{ fontSize: du(26), lineHeight: du(38), color: DANGER }}>
            {`${LANG.review_fail_reason}${reason}`}
          </Text>
          <Button
            title={LANG.resubmit}
            style={{ height: du(76), width: du(300), alignSelf: 'center' }}
            onPress={again}
          />
        </>
      )}
    </View>
  );
}

async function applications(status: number, page: number): Promise<readonly CircleApplication[] | undefined> {
  return (await obtainCircleAuditRecords(status, page, PAGE_SIZE)).data;
}
function CircleAuditList({ status }: { status: number }): ReactNode {
  const list = useRef<PagedListHandle<CircleApplication>>(null);
  // The result of an application arrives as a system message.
  useHear({ WS_SYSTEM_MSG: () => list.current?.renew() });
  // The user may have applied again.
  useReturn(() => list.current?.renew());
  return (
    <PagedList<CircleApplication>
      ref={list}
      onFetch={pagesOf((page) => applications(status, page), PAGE_SIZE)}
      firstShowSpinner={false}
      emptyText={G.LANG.record_empty}
      renderItem={({ item }) => <Card one={item} />}
    />
  );
}

/** The user's applications about circles, and their results. */
export default function CircleAuditRecords(): ReactNode {
  const help = () => G.moduleMgr.navigate('CircleInstruction');
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader
        navigation={G.moduleMgr}
        center={G.LANG.apply_record}
        right={<HelpIcon colors={GREY_800} size={du(38)} style={BAR_HELP} onPress={help} />}
      />
      <Tabs
        lazy
        {...UNDERLINED}
        tabBarStyle={{ backgroundColor: 'transparent' }}
        firstTabItemStyle={{ marginLeft: du(16) }}
        routes={TABS.map(({ key, title }) => ({ key, title: G.LANG[title] }))}
        renderScene={({ route }) => <CircleAuditList status={Number(route.key)} />}
      />
    </Page>
  );
}

const CARD = {
  gap: du(16),
  marginHorizontal: du(32),
  marginVertical: du(12),
  padding: du(28),
  borderRadius: du(28),
  backgroundColor: '#FFF',
} as const;
const HEAD = {
  ...row,
  gap: du(14),
  paddingBottom: du(20),
  borderBottomWidth: 0.5,
  borderBottomColor: '#E6E6EE',
} as const;
const BADGE = {
  fontSize: du(23),
  lineHeight: du(44),
  paddingHorizontal: du(18),
  borderRadius: du(22),
  overflow: 'hidden',
} as const;
const LABEL = { minWidth: du(210), fontSize: du(27), lineHeight: du(38), color: GREY_550 };
const LOGO = { width: du(80), height: du(80), borderRadius: du(16), overflow: 'hidden' } as const;
