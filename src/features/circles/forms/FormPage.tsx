import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Button, du, getBottomSpace, HelpIcon, NavHeader, Page, Waiting } from '../../../ui';
import { GREY_800 } from '../../../ui/colours';
import { BAR_HELP } from '../../../ui/headers/bar';
import { FormScroll } from '../../../ui/kit/FormScroll';

interface FormPageProps {
  title: string;
  goBack: () => void;
  hasRules?: boolean;
  /** The data is still loading, so input would be lost. */
  isLoading?: boolean;
  children: ReactNode;
}
/** A form that stays visible above the keyboard. */
export const FormPage = ({ title, goBack, hasRules, isLoading, children }: FormPageProps): ReactNode => (
  <Page style={{ backgroundColor: '#FFF' }}>
    <NavHeader
      navigation={{ goBack }}
      center={title}
      right={
        hasRules && (
          <HelpIcon
            colors={GREY_800}
            size={du(38)}
            style={BAR_HELP}
            onPress={() => G.moduleMgr.navigate('CircleInstruction')}
          />
        )
      }
    />
    <FormScroll
      showsVerticalScrollIndicator={false}
      // Hides the line above the first section, right below the header.
      contentContainerStyle={{ marginTop: -1, paddingHorizontal: du(32), paddingBottom: du(60) + getBottomSpace() }}
    >
      {isLoading ? <Waiting /> : children}
    </FormScroll>
  </Page>
);

interface SubmitProps {
  title: string;
  isReady: boolean;
  onPress: () => void;
}
export const Submit = ({ title, isReady, onPress }: SubmitProps): ReactNode => (
  <Button
    title={title}
    disabled={!isReady}
    style={{ width: du(500), height: du(88), alignSelf: 'center', marginTop: du(44) }}
    onPress={onPress}
  />
);
