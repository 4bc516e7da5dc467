import { type ReactNode, useState } from 'react';
import { G, type ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { Button, du } from '../../../ui';
import { usePartyPause } from '../../../ui/community/usePartyPause';
import { row } from '../../../ui/layout';
import { TitledCard, text } from '../look';
import { type ExchangeOffer, firstOf } from './offer';

interface ExchangeConfirmModalProps {
  visible?: boolean;
  onClose: () => void;
  exchangeData: ExchangeOffer;
  /** The picture of the received currency. */
  exchangesImg: string;
  reason?: string;
  /** Called with the result. */
  cb?: (error?: ke.NetError, result?: unknown) => void;
}

/** Confirms and carries out an exchange. */
export function ExchangeConfirmModal(props: ExchangeConfirmModalProps): ReactNode {
  const { visible = false, onClose, exchangeData: offer, exchangesImg, reason, cb } = props;
  const [phase, setPhase] = useState<'offered' | 'running' | 'done'>('offered');
  const { LANG } = G;
  usePartyPause(visible);

  const exchange = () => {
    if (phase !== 'offered') return;
    setPhase('running');
    const changed = (result?: unknown) => {
      G.biCommunity.event('exchange_goldbean', { exc_id: offer.id });
      cb?.(undefined, result);
      setPhase('done');
    };
    const refused: ke.OnError = (error) => {
      cb?.(error);
      onClose();
    };
    G.exchangeCtrl.exchange({ itemId: offer.id }, changed, refused);
  };
  const title = phase === 'done' ? LANG.recharge_exchange_popup_title : LANG.recharge_options_exchange;
  const [price, got] = [firstOf(offer.consume), firstOf(offer.exchanges)];
  return (
    <TitledCard
      visible={visible}
      title={title}
      reason={phase === 'done' ? undefined : reason}
      onClose={phase === 'running' ? undefined : onClose}
    >
      <View style={ROW}>
        <Side picture="dy/item/00004.png" size={80} name={price.name} count={price.count} />
        <Image source="recharge_exchange_icon" resizeMode="contain" style={{ width: du(48), height: du(48) }} />
        <Side picture={exchangesImg} size={110} name={got.name} count={got.count} />
      </View>
      <View style={{ flexDirection: 'row', justifyContent: 'center', gap: du(30), paddingBottom: du(44) }}>
        {phase === 'done' ? (
          <Button look="vivid" title={LANG.happy_to_accept} style={{ ...PILL, width: du(450) }} onPress={onClose} />
        ) : (
          <>
            <Button look="outlined" title={LANG.cancel} disabled={phase === 'running'} style={PILL} onPress={onClose} />
            <Button look="vivid" title={LANG.confirm} disabled={phase === 'running'} style={PILL} onPress={exchange} />
          </>
        )}
      </View>
    </TitledCard>
  );
}

interface SideProps {
  picture: string;
  size: number;
  name?: string;
  count?: number;
}
const Side = ({ picture, size, name, count }: SideProps): ReactNode => (
  <View style={{ flex: 1, alignItems: 'center', gap: du(18) }}>
    <View style={{ height: du(110), justifyContent: 'center' }}>
      <Image source={picture} resizeMode="contain" style={{ width: du(size), height: du(size) }} />
    </View>
    <Text style={[text(26), { textAlign: 'center' }]}>{`${name}  x${count}`}</Text>
  </View>
);

const ROW = { ...row, paddingHorizontal: du(30), paddingVertical: du(36) } as const;
const PILL = { width: du(210), height: du(86), borderRadius: du(43) } as const;
