/*
 * Provides the frame, rows, search button and paged list from which the selection screens are
 * built. Nothing here keeps a selection: the screens own it, pass it down as `isOn` and learn of
 * presses through callbacks. In a list, `Page` asks for rows page by page and hands them to the
 * screen's `renderItem`, which answers with a `Choice`.
 */
import type { ReactElement, ReactNode } from 'react';
import { G } from '../../../../framework';
import { Image, type Source, Text, View } from '../../../../framework/rx';
import { ButtonShell, du, Page as KitPage, NavHeader, PagedList, pagesOf, SearchBar } from '../../../../ui';
import { DIVIDER, GREY_550, GREY_900, LILAC_BACKGROUND, VIOLET_TEXT } from '../../../../ui/colours';

interface ChoiceProps {
  title: string;
  /**
   * Undefined or an empty string leaves out the second line.
   */
  note?: string;
  /**
   * An object gets a grey ground behind it while it loads; a string, which names a picture as the
   * check marks below do, gets none.
   */
  picture: Source;
  /**
   * A press doesn't change the mark by itself. It changes when the caller renders again with a new
   * value.
   */
  isOn: boolean;
  onPress: () => void;
}
/** A selectable row. */
export const Choice = ({ title, note, picture, isOn, onPress }: ChoiceProps): ReactNode => (
  <ButtonShell role="checkbox" aria-checked={isOn} aria-label={title} style={ROW} onPress={onPress}>
    <Image source={picture} resizeMode="cover" style={[PICTURE, typeof picture === 'object' && GROUNDED]} />
    <View style={{ flex: 1, gap: du(6) }}>
      <Text numberOfLines={1} style={{ fontSize: du(29), fontWeight: '600', color: GREY_900 }}>
        {title}
      </Text>
      {!!note && <Text style={{ fontSize: du(24), color: GREY_550 }}>{note}</Text>}
    </View>
    <Image source={isOn ? 'img_icon_choose' : 'img_icon_unchoose'} style={{ width: du(40), height: du(40) }} />
  </ButtonShell>
);

interface PickerPageProps {
  title: string;
  /**
   * An empty string leaves out the line, as in SortSelect.
   */
  hint: string;
  /**
   * Run by the header's back button in place of real navigation, so the screen decides what
   * leaving means.
   */
  leave: () => void;
  /** Absent if pressing a row already confirms it. */
  onConfirm?: () => void;
  children: ReactNode;
}
export const PickerPage = ({ title, hint, leave, onConfirm, children }: PickerPageProps): ReactNode => (
  <KitPage style={{ backgroundColor: LILAC_BACKGROUND }}>
    <NavHeader
      navigation={{ goBack: leave }}
      center={title}
      sideWidth={du(160)}
      right={
        onConfirm && (
          <ButtonShell hitSlop={du(16)} style={{ paddingRight: du(16) }} onPress={onConfirm}>
            <Text style={{ fontSize: du(29), color: VIOLET_TEXT }}>{G.LANG.confirm}</Text>
          </ButtonShell>
        )
      }
    />
    {!!hint && <Text style={HINT}>{hint}</Text>}
    {children}
  </KitPage>
);

/** A button that opens the search. */
export const SearchEntry = ({ placeholder, open }: { placeholder: string; open: () => void }): ReactNode => (
  <View style={{ paddingHorizontal: du(32), paddingVertical: du(20) }}>
    <SearchBar editable={false} style={{ backgroundColor: '#FFF' }} placeholder={placeholder} onPress={open} />
  </View>
);

/** Servers may give fewer rows than that. */
const PAGE_SIZE = 15;
interface PageProps<Row> {
  /** A different key loads a new list. */
  ask: (page: { currentPage: number; pageSize: number }) => Promise<readonly Row[] | undefined>;
  idOf: (row: Row) => unknown;
  renderItem: (row: Row) => ReactElement;
}
/**
 * `pagesOf` turns a function of the page number into what the list fetches with; for page 2, `ask`
 * gets `{ currentPage: 2, pageSize: 15 }`. `renderItem` gets the bare row, without the list's
 * wrapper.
 */
export const Page = <Row,>({ ask, idOf, renderItem }: PageProps<Row>): ReactNode => (
  <PagedList<Row>
    isCard
    allowRefresh={false}
    idOf={idOf}
    onFetch={pagesOf((currentPage) => ask({ currentPage, pageSize: PAGE_SIZE }))}
    renderItem={({ item }) => renderItem(item)}
  />
);

/**
 * The fixed height leaves 18 units above and below the picture: (132 - 96) / 2.
 */
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(132),
  paddingHorizontal: du(24),
} as const;
const PICTURE = { width: du(96), height: du(96), borderRadius: du(20) };
/** Shown until the picture has loaded. */
const GROUNDED = { backgroundColor: DIVIDER };
const HINT = { fontSize: du(24), color: GREY_550, paddingHorizontal: du(32), paddingTop: du(12) };
