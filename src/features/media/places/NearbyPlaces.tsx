import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { type Drawer, FlatList, Image, Text, TextInput, useData, View } from '../../../framework/rx';
import { ButtonShell, du, Empty, Icon as KitIcon, LABELS } from '../../../ui';
import { BRIGHT_VIOLET, GREY_550 } from '../../../ui/colours';
import { openDrawer } from '../../../ui/panels';
import { DrawerHandle } from '../DrawerHandle';
import { type Place, PlaceSearch } from './PlaceSearch';

/** The window shrinks above the keyboard, and the list with it. */
const SHRINK = 0;

interface NearbyPlacesProps {
  location?: Place;
  selectedLocation?: Place;
  /** Called without a place if the user hides their location. */
  onLocationSelect: (place?: Place) => void;
}

/** Selects the user's location from places nearby. */
function PlaceList({ drawer, ...props }: NearbyPlacesProps & { drawer: Drawer }): ReactNode {
  const { location, selectedLocation, onLocationSelect } = props;
  const [search] = useState(() => new PlaceSearch(location, selectedLocation));
  useEffect(() => {
    G.NativeUtil.inputResize(SHRINK);
    search.open();
    return () => search.close();
  }, [search]);
  useData(search.state);
  const { list = [] } = search.state.data;
  const isHidden = ({ name }: Place) => name === G.LANG.not_show_location;
  const isChosen = (place: Place, index: number) =>
    selectedLocation ? place.name === selectedLocation.name : index === 0 && isHidden(place);
  const choose = (place: Place) => {
    drawer.close();
    onLocationSelect(isHidden(place) ? undefined : { ...place, country: location?.country });
  };
  return (
    <View role="dialog" aria-label={G.LANG.add_location} style="CDraLocationAround-Root">
      <DrawerHandle close={() => drawer.close()} />
      <View style={{ alignItems: 'center', justifyContent: 'center' }}>
        <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} style={CLOSE} onPress={() => drawer.close()}>
          <Image source="icon_close" style="CDraPhotoAlbum-Top-Image-Close" />
        </ButtonShell>
        <Text role="heading" style="CDraLocationAround-Top-Title-Text">
          {G.LANG.add_location}
        </Text>
      </View>
      <View style="CDraLocationAround-TextInput-Root">
        <View style={{ marginLeft: du(32) }}>
          <KitIcon source="common_search_grey" size={du(30)} />
        </View>
        <TextInput placeholder={G.LANG.search_location} style={FIELD} onChangeText={search.type} />
      </View>
      <FlatList<Place>
        data={list}
        keyExtractor={({ name, address }, index) => `${index}_${name}_${address}`}
        onEndReachedThreshold={0.5}
        onEndReached={search.next}
        ListEmptyComponent={<Empty text={G.LANG.no_location} />}
        renderItem={({ item, index }) => (
          <Row
            place={item}
            isChosen={isChosen(item, index)}
            onPress={index === 0 || item.latitude ? () => choose(item) : undefined}
          />
        )}
      />
    </View>
  );
}

/** Chinese addresses have no spaces between their parts. */
const isLatin = (text: string): boolean => /^[ -~]*$/.test(text);

const Row = ({ place, isChosen, onPress }: { place: Place; isChosen: boolean; onPress?: () => void }): ReactNode => {
  const { name, address, province, city, district } = place;
  const look = address ? 'CDraLocationAround-List-Item-Root' : 'CDraLocationAround-List-Item-Root-Single';
  return (
    <ButtonShell role="radio" aria-checked={isChosen} disabled={!onPress} style={look} onPress={onPress}>
      <Image
        source="square_position"
        tintColor={isChosen ? undefined : GREY_550}
        style="CDraLocationAround-List-Item-Icon-Location"
      />
      <View style={{ flex: 1, gap: du(6) }}>
        <Text numberOfLines={1} style={['CDraLocationAround-List-Text-Name', isChosen && { color: BRIGHT_VIOLET }]}>
          {name}
        </Text>
        {!!address && (
          <Text numberOfLines={1} style="CDraLocationAround-List-Text-Address">
            {[province, city, district, address].filter(Boolean).join(isLatin(address) ? ' ' : '')}
          </Text>
        )}
      </View>
    </ButtonShell>
  );
};

const CLOSE = { position: 'absolute', left: du(32) } as const;
const FIELD = { flex: 1, height: '100%', marginHorizontal: du(16), fontSize: du(28), outlineStyle: 'none' } as object;

export const NearbyPlaces = Object.assign(PlaceList, {
  show(props: NearbyPlacesProps): Drawer {
    return openDrawer(PlaceList, props);
  },
});
