import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { CodeField, requestEmailCode } from '../../../ui';
import { codeSent } from './codeSent';
import { type Field, FormInput, IN_CARD } from './fields';

interface EmailInputsProps {
  email: Field;
  code: Field;
  placeholder: string;
  /** An address that is already known. */
  value?: string;
  /** The template of the e-mail with the code. */
  template: string;
}

/** Fields for an e-mail address and the code sent to it. */
export const EmailInputs = ({ email, code, template, ...input }: EmailInputsProps): ReactNode => (
  <>
    <FormInput {...input} proxy={email.proxy} keyboardType="email-address" autoComplete="email" />
    <CodeField
      Proxy={code.proxy}
      receiver={email.text}
      style={IN_CARD}
      onPress_verifyCode={() =>
        requestEmailCode(email.text, codeSent(code.proxy, G.LANG.verification_code_sent_email), template, email.refuse)
      }
    />
  </>
);
