import type { ReactNode } from 'react';
import { LABELS } from '../../data/lang/labels';
import { View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { centred } from '../layout';
import { usePull } from '../motion/usePull';

/** The top of a sheet with its handle: a press on the handle closes the sheet, or a pull down anywhere here. */
export const SheetHandle = ({ close, children }: { close: () => void; children?: ReactNode }): ReactNode => (
  <View {...usePull('down', close)} style={TOP}>
    <ButtonShell aria-label={LABELS.close} onPress={close} style={HANDLE}>
      <View style={BAR} />
    </ButtonShell>
    {children}
  </View>
);

const TOP = { width: '100%', height: du(70), ...centred } as const;
const HANDLE = { width: du(200), height: '100%', ...centred } as const;
const BAR = { width: du(68), height: du(8), borderRadius: du(4), backgroundColor: '#E7E5F5' };
