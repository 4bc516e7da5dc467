import type { ReactNode } from 'react';
import { Switch } from 'react-native';
import { VIOLET } from '../colours';

interface ToggleProps {
  label: string;
  isOn: boolean;
  onChange: () => void;
  /** The colour of the track while it is on. */
  color?: string;
}

/** A switch that looks the same on all platforms. */
export const Toggle = ({ label, isOn, onChange, color = VIOLET }: ToggleProps): ReactNode => (
  <Switch
    // Under the newer name phones pass it over.
    accessibilityLabel={label}
    value={isOn}
    trackColor={{ true: color, false: '#E3E3EC' }}
    thumbColor="#FFF"
    // The web toolkit has its own colour for this state.
    {...({ activeThumbColor: '#FFF' } as object)}
    onValueChange={onChange}
  />
);
