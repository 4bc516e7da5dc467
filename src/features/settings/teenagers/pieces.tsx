import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { GREY_550, GREY_900, VIOLET_TEXT } from '../../../ui/colours';

/** The question of a page, with an explanation. */
export const Heading = ({ title, content }: { title: string; content?: string }): ReactNode => (
  <>
    <Text role="heading" style={TITLE}>
      {title}
    </Text>
    {/* The digits stay in place from step to step. */}
    <Text style={CONTENT}>{content}</Text>
  </>
);

/** A link for guardians who have forgotten their password. */
export const ForgotLink = (): ReactNode => (
  <ButtonShell style={FORGOT} onPress={() => G.moduleMgr.push('RetrievePassword')}>
    <Text style={{ fontSize: du(28), color: GREY_550 }}>{G.LANG.forgotten_password}</Text>
    <Text style={{ fontSize: du(28), color: VIOLET_TEXT }}>{G.LANG.retrieve_password}</Text>
    <Image source="teenager_arrow" resizeMode="contain" style={{ width: du(24), height: du(24) }} />
  </ButtonShell>
);

const TITLE = {
  // So close that the button stays above the keyboard of a small phone, below a title of two lines, too.
  marginTop: du(20),
  fontSize: du(40),
  fontWeight: 'bold',
  color: GREY_900,
  textAlign: 'center',
} as const;
const CONTENT = {
  marginTop: du(24),
  fontSize: du(28),
  lineHeight: du(42),
  minHeight: du(42),
  color: GREY_550,
  textAlign: 'center',
} as const;
const FORGOT = {
  flexDirection: 'row',
  alignItems: 'center',
  alignSelf: 'center',
  gap: du(8),
  marginTop: du(28),
  padding: du(16),
} as const;
