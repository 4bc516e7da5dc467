import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { type StyleInput, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace, Icon, LABELS } from '../../../ui';
import { GREY_700, LILAC_BACKGROUND, VIOLET } from '../../../ui/colours';
import { publisher } from './Publisher';

const STEP_MS = 600;
const DOTS = 3;

/** The progress of a post that is being uploaded; a failed one can be retried or saved. */
export function PublishTipsBar({ isBottomSpace, style }: { isBottomSpace?: boolean; style?: StyleInput }): ReactNode {
  useData(publisher, ['job']);
  useEffect(() => void publisher.restore(), []);
  const { job } = publisher;
  if (!job?.status) return null;
  const hasFailed = job.status === 'fail';
  const space = isBottomSpace ? getBottomSpace() : 0;
  return (
    <View
      role="status"
      style={[
        BAR,
        { paddingBottom: space, height: du(96) + space },
        hasFailed && { backgroundColor: '#FFF0F2' },
        style,
      ]}
    >
      {/* A built-in icon, as pictures can't be loaded while offline. */}
      <Icon source="message_send" size={du(36)} color={hasFailed ? '#E5484D' : VIOLET} />
      {hasFailed ? (
        <>
          <Text style={[TEXT, { color: '#E5484D' }]}>{G.LANG.publish_fail}</Text>
          <ButtonShell aria-label={G.LANG.retry} hitSlop={du(16)} style={RETRY} onPress={() => publisher.run()}>
            <Text style={{ fontSize: du(25), fontWeight: 'bold', color: '#E5484D' }}>{G.LANG.retry}</Text>
          </ButtonShell>
          <ButtonShell aria-label={LABELS.close} hitSlop={du(16)} onPress={() => publisher.saveAsDraft()}>
            <Icon source="common_close" size={du(32)} color="#9A6A72" />
          </ButtonShell>
        </>
      ) : (
        <Running />
      )}
    </View>
  );
}

function Running(): ReactNode {
  const [step, setStep] = useState(0);
  useEffect(() => {
    const clock = setInterval(() => setStep((last) => (last + 1) % DOTS), STEP_MS);
    return () => clearInterval(clock);
  }, []);
  return <Text style={TEXT}>{G.LANG.wait_for_release.replace(/[.…]+$/, '') + '.'.repeat(step + 1)}</Text>;
}

const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(24),
  paddingHorizontal: du(32),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const TEXT = { flex: 1, fontSize: du(27), color: GREY_700 } as const;
const RETRY = {
  paddingHorizontal: du(24),
  paddingVertical: du(10),
  borderRadius: du(28),
  backgroundColor: '#FFF',
} as const;
