import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Text } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_900 } from '../../../ui/colours';
import { FormPage } from '../forms/FormPage';

/** Explains how a guardian can reset the password. */
export default function RetrievePassword(): ReactNode {
  const { serviceEmail = '' } = ke.host().deployment.keys;
  const { reset_password, reset_password_email_subject, mail_requirements, your_id, retrieve_password } = G.LANG;
  const desc = `${reset_password}${serviceEmail}${reset_password_email_subject}\n\n${mail_requirements}`;
  return (
    <FormPage title={retrieve_password} desc={desc} highlightTextInDesc={serviceEmail}>
      <Text selectable style={{ fontSize: du(28), color: GREY_900 }}>
        {your_id}
        {G.accCtrl.data.vostaId}
      </Text>
    </FormPage>
  );
}
