import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import type { Drawer } from '../../../framework/rx';
import { Wheel } from '../../../ui';
import { citiesOfProvince } from './cities';
import { PickerPanel, showPicker } from './PickerPanel';

interface CityPickerProps {
  /** Of the wheels, in design units. */
  height?: number;
  /** Called once, when the user confirms. */
  onPickDate: (place: { province: string; city: string }) => void;
}
const PROVINCES = Object.keys(citiesOfProvince);

function CityWheels({ drawer, height, onPickDate }: CityPickerProps & { drawer: Drawer }): ReactNode {
  const [{ province, city }, choose] = useState({ province: 0, city: 0 });
  const name = PROVINCES[province] ?? '';
  const cities = citiesOfProvince[name] ?? [];
  const confirm = () => {
    drawer.close();
    onPickDate({ province: name, city: cities[city] ?? '' });
  };
  return (
    <PickerPanel title={G.LANG.select_city} height={height} onClose={() => drawer.close()} onConfirm={confirm}>
      {(wheel) => (
        <>
          <Wheel labels={PROVINCES} onTurn={(index) => choose({ province: index, city: 0 })} {...wheel} />
          <Wheel key={name} labels={cities} onTurn={(index) => choose({ province, city: index })} {...wheel} />
        </>
      )}
    </PickerPanel>
  );
}
/** A province and one of its cities. */
export const CityPicker = Object.assign(CityWheels, {
  show: (props: CityPickerProps): Drawer => showPicker(CityWheels, props),
});
