import { type ReactNode, useState } from 'react';
import { ke } from '../../../framework';
import { Dlg, Drawer, Text, View } from '../../../framework/rx';
import { CBtn, CImageViewer, CPopup, KeComps, KeDrawer, KeList, KePopover } from '../../../ui';
import { BLUE } from '../../../ui/colours';
import { Sample, Samples } from './Sample';

const { KeModal, Picker, RangePicker } = KeComps;
const LOADING_MS = 1500;

const Card = ({ panel, drawer }: { panel?: Dlg; drawer?: Drawer }): ReactNode => (
  <View style={{ backgroundColor: 'white', borderRadius: 20, padding: 24, gap: 16, minWidth: 260 }}>
    <Text style="fs_32">{panel ? 'A dialog' : 'A drawer'}</Text>
    <CBtn title="Dialog" onPress={openDialog} />
    <CBtn title="Close" onPress={() => (panel ?? drawer)?.close()} />
  </View>
);
function openDialog(): void {
  const dialog = new Dlg();
  dialog.Comp = Card;
  dialog.show();
}
function openDrawer(side: Drawer['side']): void {
  const drawer = new Drawer();
  drawer.Comp = Card;
  drawer.side = side;
  drawer.show();
}
function load(): void {
  const handle = ke.JH.getCtrl('res')?.show();
  ke.setTimeout(() => handle?.close(), LOADING_MS);
}

const AGES = Array.from({ length: 60 }, (_, index) => ({ value: index + 18 }));
const HEADS = ['def_woman_01', 'def_man_01'].map((name) => `default-headimg/${name}.png`);
type Kit = 'drawer' | 'modal' | 'picker' | 'pictures' | 'popover' | 'range';

export function Panels(): ReactNode {
  const [open, setOpen] = useState<Kit>();
  const [chosen, setChosen] = useState('');
  const close = () => setOpen(undefined);
  return (
    <Samples>
      <Sample name="Dlg, Drawer">
        <CBtn title="Dialog" onPress={openDialog} />
        <CBtn title="Drawer from below" onPress={() => openDrawer('B')} />
        <CBtn title="Drawer from the left" onPress={() => openDrawer('L')} />
        <CBtn
          title="CPopup"
          onPress={() => CPopup.show({ title: 'By', actions: [{ title: 'Phone' }, { title: 'E-mail' }] })}
        />
      </Sample>
      <Sample name="Loading">
        <CBtn title="Load" onPress={load} />
      </Sample>
      <Sample name={`Component kit ${chosen}`}>
        <CBtn title="KeModal" onPress={() => setOpen('modal')} />
        <CBtn title="KeDrawer" onPress={() => setOpen('drawer')} />
        <CBtn title="Picker" onPress={() => setOpen('picker')} />
        <CBtn title="RangePicker" onPress={() => setOpen('range')} />
        <CBtn title="CImageViewer" onPress={() => setOpen('pictures')} />
        <KePopover
          visible={open === 'popover'}
          onVisibleChange={(visible) => setOpen(visible ? 'popover' : undefined)}
          content={['Newest', 'Hottest'].map((name) => <KeList key={name} content={name} onPress={close} />)}
        >
          <Text style={['fs_32', { color: BLUE }]}>KePopover</Text>
        </KePopover>
      </Sample>
      <KeModal
        visible={open === 'modal'}
        title="Title"
        contentText="A card of the component kit."
        bottom={<CBtn title="Good" style={{ width: 160 }} onPress={close} />}
        onClose={close}
      />
      <KeDrawer open={open === 'drawer'} type="vertical" closeTitle close={close}>
        <KeList content="Report" onPress={close} />
      </KeDrawer>
      {open === 'pictures' && <CImageViewer photos={HEADS} onClose={close} />}
      <Picker
        visible={open === 'picker'}
        title="Age"
        data={AGES}
        onCancel={close}
        onOk={(age) => {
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
          setChosen(`${from}-${to}`);
          close();
        }}
      />
    </Samples>
  );
}
