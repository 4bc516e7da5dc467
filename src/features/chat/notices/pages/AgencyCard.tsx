import { type ReactNode, useEffect, useState } from 'react';
import { DAY_MS } from '../../../../data/durations';
import { inFigures } from '../../../../data/locale/times';
import { CFG_ID } from '../../../../data/messages';
import type { Notice } from '../../../../data/requests/notices';
import { G, ke } from '../../../../framework';
import { Text, View } from '../../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../../model';
import { isSame } from '../../../../model/ids';
import { ButtonShell, du, Icon } from '../../../../ui';
import { BLUE, GREY_550, VIOLET_TEXT } from '../../../../ui/colours';
import { HEADLINE, NoticeCard, NoticeHead, WORDS } from './NoticeCard';

const INVITED = 1;
const { JOINED_THE_MCN } = CFG_ID.c_msgCode;

type Data = NonNullable<Notice['expandData']>;

/** The title of an agency's notice, and its text around the agencies' names. */
function wordingOf({ performersOrgStatus = 0, orgName = '', lastOrgName = '' }: Data): [title: string, text: string[]] {
  const { LANG } = G;
  const joined = [LANG.joined_the_mcn_1, orgName, LANG.quit_the_mcn_1];
  const left = LANG.have_left_the_mcn;
  const wordings: Readonly<Record<number, [string, string[]]>> = {
    1: [LANG.Invitation_letter, ['', orgName, LANG.invitation_join_the_mcn_1]],
    2: [LANG.join_the_mcn_notice, joined],
    3: [LANG.change_the_mcn_notice, [left, lastOrgName, LANG.mcn_join, orgName, LANG.mcn_join_2]],
    4: [LANG.quit_the_mcn_notice, [left, orgName, LANG.revenue_model_changes]],
    5: [LANG.cancel_cooperation_notice, [LANG.platform_mcn, orgName, LANG.cancel_cooperation]],
  };
  return wordings[performersOrgStatus] ?? ['', joined];
}

/** An invitation is valid for a day, and only for users without an agency. */
function useInvitation({ orgId, createTime }: Data): { isOver: boolean; isJoined: boolean; join: () => void } {
  const [isOver, setOver] = useState(false);
  const [isJoined, setJoined] = useState(false);
  useEffect(() => {
    const compare = () => setOver(Number(G.dataInfoCtrl.data.sysNowtime ?? 0) - Number(createTime ?? 0) > DAY_MS);
    G.dataInfoCtrl.getSysTime(compare, ke.quietly);
    const { id } = G.accCtrl.data;
    const take = ({ data }: PersonalInfoCtrl) => setJoined(!!orgId && isSame(data.orgId, orgId));
    if (id !== undefined) G.accCtrl.getUserInfo(id, 'normal', take, ke.quietly);
  }, [orgId, createTime]);
  return { isOver, isJoined, join: () => setJoined(true) };
}

/** An invitation from an agency, or a notice to its performers. */
export function AgencyCard({ createTime, expandData = {} }: Notice): ReactNode {
  const { orgId = '', orgName = '', performersOrgStatus } = expandData;
  const sentAt = expandData.createTime ?? createTime;
  const { isOver, isJoined, join } = useInvitation({ orgId, createTime: sentAt });
  const { LANG } = G;
  const isInvitation = performersOrgStatus === INVITED;
  const [title, text] = wordingOf(expandData);
  const ask = () =>
    ke.waitToSee<PersonalInfoCtrl>(
      (...answered) => G.accCtrl.getUserInfo(G.accCtrl.data.id ?? 0, 'normal', ...answered),
      ({ data }) => {
        if (data.isPerformers) ke.MSG.show(JOINED_THE_MCN);
        else G.JoinAgencyDialog.show({ orgId, orgName, onBtnPress: join });
      },
    );
  return (
    <NoticeCard
      head={<NoticeHead icon={<Icon source="common_artist" size={du(44)} />} title={LANG.artist_services} />}
      time={[inFigures(sentAt), ...(isInvitation && isJoined ? [LANG.joined_the_mcn] : [])].join('   ')}
    >
      <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: du(16) }}>
        <Text style={HEADLINE}>{title}</Text>
        {isInvitation && (
          <Text style={{ fontSize: du(24), color: isOver && !isJoined ? '#FFAF14' : GREY_550 }}>
            {isOver && !isJoined ? LANG.expired_mcn : LANG.invitation_period}
          </Text>
        )}
      </View>
      <Text style={WORDS}>
        {text[0]}
        <Text style={{ color: VIOLET_TEXT }}>{text[1]}</Text>
        {text[2]}
        <Text style={{ color: VIOLET_TEXT }}>{text[3]}</Text>
        {text[4]}
      </Text>
      {isInvitation && <Text style={WORDS}>{LANG.join_the_mcn_complete_information}</Text>}
      {isInvitation && !isOver && !isJoined && (
        <ButtonShell style={BUTTON} onPress={ask}>
          <Text style={{ fontSize: du(28), color: '#FFF' }}>{LANG.join_the_organization}</Text>
        </ButtonShell>
      )}
    </NoticeCard>
  );
}
const BUTTON = {
  alignItems: 'center',
  marginTop: du(12),
  paddingVertical: du(18),
  borderRadius: du(40),
  backgroundColor: BLUE,
} as const;
