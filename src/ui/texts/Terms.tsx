import type { ReactNode } from 'react';
import { G } from '../../framework';
import type { StyleInput } from '../../framework/rx';
import { GREY_550, VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { LinkedText } from './LinkedText';

function open(page: 'protocol' | 'privacy', title: string): void {
  const url = G.sdkCfg.appConfigData.agreementConfig?.htmlConfig?.[page] ?? '';
  G.moduleMgr.navigate('CommonWebView', { param: { url, title } });
}

/** A sentence about the agreements, in which their names open them. */
export function Terms({ text, style }: { text: string; style?: StyleInput }): ReactNode {
  const { LANG } = G;
  const links = {
    [LANG.user_agreement]: () => open('protocol', LANG.about_userAgreement),
    [LANG.privacy_agreement]: () => open('privacy', LANG.about_privacyPolicy),
  };
  return <LinkedText text={text} links={links} style={[TEXT, style]} linkStyle={LINK} />;
}

/** Where nothing has to be ticked, whoever goes on has accepted them. */
export const TermsOfEntry = (): ReactNode => (
  <Terms text={G.LANG.accept_by_continuing} style={{ textAlign: 'center', marginTop: du(24) }} />
);

const TEXT = { fontSize: du(24), lineHeight: du(38), color: GREY_550 };
const LINK = { fontSize: du(24), color: VIOLET_TEXT };
