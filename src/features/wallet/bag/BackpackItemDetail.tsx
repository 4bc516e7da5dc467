import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { LinearGradient, Text, View } from '../../../framework/rx';
import { isWorn } from '../../../model/account/own';
import type { PackageCtrl } from '../../../model/wallet/backpack';
import { timeLeft } from '../../../model/wallet/timeLeft';
import { Button, du, KeComps } from '../../../ui';
import { GREY_550, GREY_600, GREY_800 } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { CARD_IN_MODAL, text } from '../look';
import { backpackerRoutes, FRAMES, ItemPicture, SHELF, SOON, TAG } from './things';

const { KeModal } = KeComps;

interface BackpackItemDetailProps {
  visible: boolean;
  item: PackageCtrl;
  onClose: () => void;
}

/** The details of an item; avatar frames can be put on and taken off here. */
export function BackpackItemDetail({ visible, item, onClose }: BackpackItemDetailProps): ReactNode {
  const [isChanging, setChanging] = useState(false);
  const { LANG } = G;
  const isOn = isWorn(item.itemId);
  const kind = backpackerRoutes.find(({ key }) => key && key === Number(item.btype));
  const { text: line, isSoon } = timeLeft(item, true);
  const change = () => {
    setChanging(true);
    G.wearFrame(item, !isOn, (error) => {
      ke.MSG.show(error ?? (isOn ? LANG.has_been_taken_off : LANG.have_been_worn));
      onClose();
    });
  };
  return (
    <KeModal
      visible={visible}
      onClose={onClose}
      closeIcon="modal_close"
      midStyle={CARD_IN_MODAL}
      botStyle={{ display: 'none' }}
      content={
        <>
          <LinearGradient colors={SHELF} angle={180} style={TOP}>
            <ItemPicture item={item} size={230} />
            <Text style={[TAG, KIND]}>{[kind && LANG[kind.title], 'x', item.count].filter(Boolean).join(' ')}</Text>
          </LinearGradient>
          <View style={{ alignItems: 'center', gap: du(14), padding: du(36) }}>
            <Text role="heading" style={text(32, GREY_800, '600')}>
              {item.name}
            </Text>
            {!!item.desc && <Text style={{ ...text(26, GREY_550), textAlign: 'center' }}>{item.desc}</Text>}
            <Text style={text(24, isSoon ? SOON : GREY_600)}>{line}</Text>
            {Number(item.btype) === FRAMES && (
              <Button
                title={isOn ? LANG.take_off : LANG.party_btn_wear}
                look="vivid"
                titleStyle={{ textTransform: 'capitalize' }}
                disabled={isChanging}
                style={{ width: du(466), height: du(80), borderRadius: du(40), marginTop: du(16) }}
                onPress={change}
              />
            )}
          </View>
        </>
      }
    />
  );
}

const KIND = { top: du(24), right: du(24) } as const;
const TOP = { height: du(330), ...centred } as const;
