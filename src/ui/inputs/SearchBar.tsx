/*
 * Shows a search bar in one of two forms: a real field, or a button that looks like one and leads
 * elsewhere. In the real one, a `SearchText` object owns the text: typing, submitting and clearing
 * go to it, and its data comes back as the field's value. The field can also be used alone by an
 * owner that keeps the text itself.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { TextInput as Field } from 'react-native';
import { LABELS } from '../../data/lang/labels';
import { G, ke } from '../../framework';
import { type StyleInput, Text, TextInput, TouchableOpacity, useData, useHear, View } from '../../framework/rx';
import { BackIcon } from '../buttons/icons';
import { BACKGROUND, GREY_550, GREY_800 } from '../colours';
import { du } from '../design';
import { getStatusBarHeight } from '../device/insets';
import { BAR, BAR_GROUND } from '../headers/bar';
import { row } from '../layout';
import { Icon } from '../pictures/Icon';
import { SubmitForm } from './SubmitForm';
import { SearchText } from './searchText';

export interface SearchBarProps {
  placeholder?: string;
  /** Called with the text once the user stops typing. */
  onTextChange?: (text: string) => void;
  /** False turns the bar into a button that opens the search page. */
  editable?: boolean;
  onPress?: () => void;
  style?: StyleInput;
  searchIconStyle?: StyleInput;
  searchInputStyle?: StyleInput;
}

const FOCUS_AGAIN_MS = 500;

/**
 * The two forms are separate components because only the editable one needs hooks and a
 * `SearchText`; switching `editable` therefore mounts the other one afresh and drops the typed
 * text.
 */
export const SearchBar = ({ editable = true, ...props }: SearchBarProps): ReactNode =>
  editable ? <Editable {...props} /> : <Door {...props} />;

const Lens = ({ size, style }: { size: number; style?: StyleInput }): ReactNode => (
  <View style={['flex_center', { width: du(30), height: du(30), marginLeft: 3 }, style]}>
    <Icon source="common_search_grey" size={du(size)} />
  </View>
);

/**
 * The field is controlled: unless the owner passes the text from `onType` back as `text`, typing
 * has no lasting effect.
 */
interface SearchFieldProps extends Omit<SearchBarProps, 'editable' | 'onPress' | 'onTextChange'> {
  text: string;
  onType: (text: string) => void;
  onSubmit: () => void;
  onClear: () => void;
}
/** The search field itself; its owner keeps the text. */
export function SearchField(props: SearchFieldProps): ReactNode {
  const { text, placeholder, onType, onSubmit, onClear, style, searchIconStyle, searchInputStyle } = props;
  const input = useRef<Field>(null);
  useEffect(() => {
    // The page's transition takes the focus away once.
    const timer = ke.setTimeout(() => input.current?.focus(), FOCUS_AGAIN_MS);
    // Without this, the timer would outlive a field that is closed within the half second.
    return () => ke.clearTimeout(timer);
  }, []);
  return (
    <View style={[ROW, style]}>
      <Lens size={40} style={searchIconStyle} />
      <SubmitForm onSubmit={onSubmit}>
        <TextInput
          ref={input}
          autoFocus
          aria-label={placeholder ?? G.LANG.search}
          placeholder={placeholder}
          returnKeyType="search"
          value={text}
          onChangeText={onType}
          onSubmitEditing={onSubmit}
          style={[FIELD, searchInputStyle]}
        />
      </SubmitForm>
      {!!text && (
        <TouchableOpacity
          role="button"
          aria-label={LABELS.clear}
          onPress={() => {
            onClear();
            // Pressing the button can take the focus from the field, so it is given back and the
            // user can go on typing.
            input.current?.focus();
          }}
        >
          <Icon source="common_search_delete" size={du(40)} />
        </TouchableOpacity>
      )}
    </View>
  );
}

function Editable({ onTextChange, ...look }: SearchBarProps): ReactNode {
  // The initializer function runs only on the first render, so the same object keeps the text
  // through all later ones.
  const [search] = useState(() => new SearchText());
  // Set anew on each render, so that the object, which outlives the render, calls the owner's
  // current callback and not the first one.
  search.onText = onTextChange;
  useData(search, ['text']);
  // A word that arrives with this event is shown in the field without having been typed.
  useHear({ CHANGE_SEARCH_HISTORY: (word) => search.show(word) });
  // Runs when the bar is unmounted, as `search` never changes.
  useEffect(() => () => search.stop(), [search]);
  return (
    <SearchField
      {...look}
      text={search.data.text ?? ''}
      onType={(next) => search.type(next)}
      onSubmit={() => search.submit()}
      onClear={() => search.clear()}
    />
  );
}

/**
 * Takes neither `onTextChange` nor `searchInputStyle`, as there is no input; the placeholder is
 * plain text inside the button.
 */
const Door = ({ placeholder, onPress, style, searchIconStyle }: SearchBarProps): ReactNode => (
  <TouchableOpacity role="button" activeOpacity={0.9} style={[ROW, style]} onPress={onPress}>
    <Lens size={28} style={searchIconStyle} />
    <Text style={{ marginLeft: 7, color: GREY_550 }}>{placeholder}</Text>
  </TouchableOpacity>
);

/** The search field at the top of a search page, beside the back button. */
export const SearchHeader = (props: Pick<SearchBarProps, 'placeholder' | 'onTextChange'>): ReactNode => (
  <View style={[BAR_GROUND, { paddingTop: getStatusBarHeight() }]}>
    <View style={HEADER}>
      <BackIcon colors={GREY_800} />
      <SearchBar {...props} style={{ flex: 1, backgroundColor: '#FFF' }} />
    </View>
  </View>
);

/**
 * Shared by the field and the button, so that both have the same outline; the caller's style comes
 * later and wins.
 */
const ROW = {
  ...row,
  width: '100%',
  height: du(80),
  backgroundColor: BACKGROUND,
  borderRadius: du(54),
  paddingHorizontal: du(20),
} as const;
/**
 * In browsers an input has a minimum width of its own; zero lets it shrink in a narrow row instead
 * of pushing the clear button out.
 */
const FIELD = {
  flex: 1,
  minWidth: 0,
  marginLeft: 7,
  padding: 0,
  height: '100%',
  fontSize: du(28),
  outlineStyle: 'none',
} as object;
const HEADER = { ...BAR, paddingRight: 16 } as const;
