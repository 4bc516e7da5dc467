/*
 * Shows the categories that the caller passes in and reports the pressed one at once. There is no
 * state and no loading: a press calls back and closes the page, which is why `PickerPage` gets no
 * `onConfirm`. Going back through the header leaves the caller's category untouched.
 */
import type { ReactNode } from 'react';
import { G } from '../../../../framework';
import { ScrollView, Text } from '../../../../framework/rx';
import { isSame } from '../../../../model/ids';
import { ButtonShell, Card, du, getBottomSpace } from '../../../../ui';
import { GREY_700, VIOLET_TEXT } from '../../../../ui/colours';
import type { ScreenProps } from '../../../../ui/screen';
import type { Category } from '../request';
import { PickerPage } from './PickerPage';

interface Params {
  category?: readonly Category[];
  /**
   * Used to mark the current row, nothing else.
   */
  sort?: Category | null;
  callback: (category: Category) => void;
}

/** Selects a category of the post's circle. */
export default function SortSelect({ route, navigation }: ScreenProps<Params>): ReactNode {
  // A missing list gives an empty card.
  const { category = [], sort, callback } = route.params;
  return (
    <PickerPage title={G.LANG.select_sort} hint="" leave={() => navigation.goBack()}>
      <ScrollView contentContainerStyle={{ paddingBottom: getBottomSpace() }}>
        <Card wordsFrom={24}>
          {category.map((each) => {
            const isOn = isSame(each.id, sort?.id);
            return (
              <ButtonShell
                key={each.id}
                role="radio"
                aria-checked={isOn}
                style={ROW}
                onPress={() => {
                  // Pressing the marked row reports the same category again; unlike a circle in
                  // CircleSelect, it can't be cleared here.
                  callback(each);
                  navigation.goBack();
                }}
              >
                <Text numberOfLines={2} style={{ fontSize: du(30), color: isOn ? VIOLET_TEXT : GREY_700 }}>
                  {each.name}
                </Text>
              </ButtonShell>
            );
          })}
        </Card>
      </ScrollView>
    </PickerPage>
  );
}
const ROW = {
  minHeight: du(100),
  justifyContent: 'center',
  paddingHorizontal: du(24),
} as const;
