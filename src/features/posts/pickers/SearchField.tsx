import { type ReactNode, useState } from 'react';
import { View } from '../../../framework/rx';
import { transformSize as du, SearchBar } from '../../../ui';

interface SearchFieldProps {
  placeholder: string;
  onTextChange: (text: string) => void;
}
/** The keyboard comes only when somebody wants to search. */
export function SearchField({ placeholder, onTextChange }: SearchFieldProps): ReactNode {
  const [isSearching, search] = useState(false);
  return (
    <View style={{ paddingHorizontal: du(28), paddingVertical: du(20) }}>
      {isSearching ? (
        <SearchBar placeholder={placeholder} onTextChange={onTextChange} />
      ) : (
        <SearchBar editable={false} placeholder={placeholder} onPress={() => search(true)} />
      )}
    </View>
  );
}
