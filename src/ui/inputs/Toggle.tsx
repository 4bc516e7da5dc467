import type { ReactNode } from 'react';
import { Switch } from 'react-native';
import { LILAC } from '../colours';

interface ToggleProps {
  label: string;
  isOn: boolean;
  onChange: () => void;
  /** Of its track while it is on. */
  color?: string;
}

/** A switch that looks the same everywhere. */
export const Toggle = ({ label, isOn, onChange, color = LILAC }: ToggleProps): ReactNode => (
  <Switch
    aria-label={label}
    value={isOn}
    trackColor={{ true: color, false: '#E3E3EC' }}
    thumbColor="#FFF"
    // The browser's toolkit has a colour of its own for this state.
    {...({ activeThumbColor: '#FFF' } as object)}
    onValueChange={onChange}
  />
);
