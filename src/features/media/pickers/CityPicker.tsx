import { type ReactNode, useState } from 'react';
import { citiesOfProvince, placeName } from '../../../data/locale/cities';
import { G } from '../../../framework';
import type { Drawer } from '../../../framework/rx';
import { LABELS, Wheel } from '../../../ui';
import { PickerPanel, showPicker } from './PickerPanel';

interface Place {
  province?: string;
  city?: string;
}
interface CityPickerProps {
  /** The initial selection. */
  from?: Place;
  /** The height of the wheels in design units. */
  height?: number;
  /** Called when the user confirms. */
  onPickDate: (place: { province: string; city: string }) => void;
}
const PROVINCES = Object.keys(citiesOfProvince);
const citiesOf = (province: number): readonly string[] => citiesOfProvince[PROVINCES[province] ?? ''] ?? [];

/** The server may return the name in the user's language. */
const rowOf = (places: readonly string[], name: string): number =>
  places.findIndex((place) => place === name || placeName(place) === name);

/** Some profiles contain only the city. */
function rowsOf({ province: name, city = '' }: Place = {}) {
  const found = name ? rowOf(PROVINCES, name) : PROVINCES.findIndex((_, at) => rowOf(citiesOf(at), city) >= 0);
  const province = Math.max(0, found);
  return { province, city: Math.max(0, rowOf(citiesOf(province), city)) };
}

function CityWheels({ drawer, height, from, onPickDate }: CityPickerProps & { drawer: Drawer }): ReactNode {
  const [start] = useState(() => rowsOf(from));
  const [province, turnTo] = useState(start.province);
  /** By province: the chosen city is back after another province has passed by. */
  const [chosen, choose] = useState<Readonly<Record<number, number>>>({ [start.province]: start.city });
  const city = chosen[province] ?? 0;
  const name = PROVINCES[province] ?? '';
  const cities = citiesOf(province);
  const confirm = () => {
    if (!drawer.isOpen) return;
    drawer.close();
    onPickDate({ province: name, city: cities[city] ?? '' });
  };
  return (
    <PickerPanel title={G.LANG.select_city} height={height} onClose={() => drawer.close()} onConfirm={confirm}>
      {(wheel) => (
        <>
          <Wheel
            title={LABELS.province}
            labels={PROVINCES.map(placeName)}
            initial={province}
            onTurn={turnTo}
            {...wheel}
          />
          <Wheel
            key={name}
            title={G.LANG.city}
            labels={cities.map(placeName)}
            initial={city}
            onTurn={(index) => choose((last) => ({ ...last, [province]: index }))}
            {...wheel}
          />
        </>
      )}
    </PickerPanel>
  );
}
/** Selects a province and a city. */
export const CityPicker = Object.assign(CityWheels, {
  show: (props: CityPickerProps): Drawer => showPicker(CityWheels, props),
});
