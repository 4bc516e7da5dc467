/*
 * Lists the registered screens by name and opens the tapped one. The names also serve as row keys,
 * so they must differ.
 */
import type { ReactNode } from 'react';
import { G } from '../../framework';
import { FlatList, Text, TouchableOpacity } from '../../framework/rx';
import { Page } from '../../ui';
import { DIVIDER } from '../../ui/colours';
import type { ScreenRecord } from '../navigation/ModuleMgr';

/**
 * The sample is made anew at each tap. A screen that has none is opened with an undefined param.
 */
const open = ({ name, sample }: ScreenRecord): void => G.moduleMgr.open('navigate', name, { param: sample?.() });

/** The first page of a test build: a list of all screens. */
export default function TestPages(): ReactNode {
  // Spreading copies the map's values at render time, so a screen registered later shows up only
  // after another render.
  return (
    <Page>
      <FlatList
        data={[...G.moduleMgr.moduleItemMap.values()]}
        keyExtractor={({ name }) => name}
        renderItem={({ item }) => (
          <TouchableOpacity role="button" style={ROW} onPress={() => open(item)}>
            <Text style={{ fontSize: 15 }}>{item.name}</Text>
          </TouchableOpacity>
        )}
      />
    </Page>
  );
}

const ROW = { padding: 14, borderBottomWidth: 1, borderBottomColor: DIVIDER } as const;
