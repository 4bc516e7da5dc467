/*
 * Opens dialogs, drawers, pickers and a picture viewer from buttons. Two mechanisms are at work.
 * Dlg, Drawer, ActionSheet and the loading sign are shown by calls and need no state here. The
 * component kit is driven by one state value that names the open part, so at most one of these is
 * open at a time. What the pickers and the menu return ends up in a shared text in the card's
 * title.
 */
import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { Dlg, Drawer, Text, View } from '../../../framework/rx';
import { ActionSheet, EntryMenu, KeComps, ListRow, Pill, SlidingPanel } from '../../../ui';
import { BLUE } from '../../../ui/colours';
import { Sample, Samples } from './Sample';

const { KeModal, Picker, RangePicker } = KeComps;
const LOADING_MS = 1500;

/**
 * Serves both kinds of panel: the prop that is set decides the title and what Close acts on. Its
 * Dialog button opens a further dialog without closing the current one, so panels can be stacked.
 */
const Card = ({ panel, drawer }: { panel?: Dlg; drawer?: Drawer }): ReactNode => (
  <View style={{ backgroundColor: 'white', borderRadius: 20, padding: 24, gap: 16, minWidth: 260 }}>
    <Text style="fs_32">{panel ? 'A dialog' : 'A drawer'}</Text>
    <Pill title="Dialog" onPress={openDialog} />
    <Pill title="Close" onPress={() => (panel ?? drawer)?.close()} />
  </View>
);
/**
 * Creates a new Dlg per call, so repeated presses don't reuse one. Card and this function refer to
 * each other, which works because the names are resolved only when a button is pressed.
 */
function openDialog(): void {
  const dialog = new Dlg();
  dialog.Comp = Card;
  dialog.show();
}
function openDrawer(side: Drawer['side']): void {
  const drawer = new Drawer();
  drawer.Comp = Card;
  // The content and the side are set before show, so the drawer has both when it opens.
  drawer.side = side;
  drawer.show();
}
function load(): void {
  // showLoading returns the function that hides this sign again. It must be kept and called, here
  // by the timer after 1500 ms.
  const hideLoading = ke.showLoading('res');
  ke.setTimeout(hideLoading, LOADING_MS);
}

/**
 * Covers 18 to 77: index 0 gives 18 and index 59 gives 77.
 */
const AGES = Array.from({ length: 60 }, (_, index) => ({ value: index + 18 }));
const HEADS = ['def_woman_01', 'def_man_01'].map((name) => `default-headimg/${name}.png`);
type Kit = 'drawer' | 'modal' | 'picker' | 'pictures' | 'range';

export function Panels(): ReactNode {
  // Undefined means that nothing is open. The modal, the sliding panel and the pickers stay
  // mounted and get a flag, whereas the picture viewer is mounted only while open.
  const [open, setOpen] = useState<Kit>();
  // Written by the menu and both pickers, each replacing the last value.
  const [chosen, setChosen] = useState('');
  const close = () => setOpen(undefined);
  return (
    <Samples>
      <Sample name="Dlg, Drawer">
        <Pill title="Dialog" onPress={openDialog} />
        <Pill title="Drawer from below" onPress={() => openDrawer('B')} />
        <Pill title="Drawer from the left" onPress={() => openDrawer('L')} />
        <Pill
          title="ActionSheet"
          onPress={() => ActionSheet.show({ title: 'By', actions: [{ title: 'Phone' }, { title: 'E-mail' }] })}
        />
      </Sample>
      <Sample name="Loading">
        <Pill title="Load" onPress={load} />
      </Sample>
      <Sample name={`Component kit ${chosen}`}>
        <Pill title="KeModal" onPress={() => setOpen('modal')} />
        <Pill title="KeDrawer" onPress={() => setOpen('drawer')} />
        <Pill title="Picker" onPress={() => setOpen('picker')} />
        <Pill title="RangePicker" onPress={() => setOpen('range')} />
        <Pill title="CImageViewer" onPress={() => setOpen('pictures')} />
        <EntryMenu
          width={200}
          entries={['Newest', 'Hottest'].map((title) => ({
            title,
            isChosen: title === chosen,
            // The menu isn't part of the open state, so only the choice is stored. After a picker
            // has stored an age, neither entry matches and none is marked.
            onPress: () => setChosen(title),
          }))}
        >
          <Text style={['fs_32', { color: BLUE }]}>EntryMenu</Text>
        </EntryMenu>
      </Sample>
      <KeModal
        visible={open === 'modal'}
        title="Title"
        contentText="A card of the component kit."
        bottom={<Pill title="Good" style={{ width: 160 }} onPress={close} />}
        onClose={close}
      />
      <SlidingPanel open={open === 'drawer'} type="vertical" closeTitle close={close}>
        <ListRow content="Report" onPress={close} />
      </SlidingPanel>
      {open === 'pictures' && <G.Gallery photos={HEADS} onClose={close} />}
      <Picker
        visible={open === 'picker'}
        title="Age"
        data={AGES}
        onCancel={close}
        onOk={(age) => {
          // Turned into text because the title and the menu's comparison work with strings.
          setChosen(String(age));
          close();
        }}
      />
      <RangePicker
        visible={open === 'range'}
        title="Age"
        data={{ from: AGES, to: AGES }}
        onCancel={close}
        onOk={({ from, to }) => {
          // From 20 and to 30 are shown as "20-30".
          setChosen(`${from}-${to}`);
          close();
        }}
      />
    </Samples>
  );
}
