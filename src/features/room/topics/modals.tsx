import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { screen } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { du, getBottomSpace, SlidingPanel } from '../../../ui';
import { PlayWayCustomize } from './PlayWayCustomize';
import { PlayWayTypeList } from './PlayWayTypeList';
import { fold, type Topic } from './topic';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** 0 shows the kinds of topics, 1 the topic itself. */
  position?: number;
  roomDetailCtrl: RoomDetailCtrl;
  /** Calls `done` when the topic is saved; until then the input stays. */
  onPlayConfirm: (topic: Topic, done: () => void) => void;
}

interface SheetProps extends Pick<Props, 'visible' | 'onClose'> {
  isEdited: boolean;
  children: ReactNode;
}
const Sheet = ({ visible, onClose, isEdited, children }: SheetProps) => (
  <SlidingPanel
    open={visible}
    close={onClose}
    hasInput={isEdited}
    type="vertical"
    footMargin={getBottomSpace()}
    boxStyle={SHEET}
  >
    {children}
  </SlidingPanel>
);

/** Changes the party's topic. */
export function EditPlayModal({ visible, onClose, roomDetailCtrl: room, onPlayConfirm }: Props): ReactNode {
  const [isEdited, setEdited] = useState(false);
  const end = () => {
    onClose();
    fold(room, false);
  };
  const save = (topic?: Topic) => (topic ? onPlayConfirm(topic, end) : end());
  return (
    <Sheet visible={visible} onClose={onClose} isEdited={isEdited}>
      <PlayWayCustomize
        isOpen={visible}
        isFixed
        title={G.LANG.party_chat_friends}
        roomDetailCtrl={room}
        onBack={onClose}
        onEdit={setEdited}
        onSave={save}
      />
    </Sheet>
  );
}

/** Chooses a suggested topic, or opens the editor for a custom one. */
export function PlayWayPickerModal({ visible, onClose, position, roomDetailCtrl, onPlayConfirm }: Props): ReactNode {
  const [title, setTitle] = useState(position ? '' : undefined);
  const [isEdited, setEdited] = useState(false);
  const take = (topic?: Topic) => (topic ? onPlayConfirm(topic, onClose) : onClose());
  return (
    <Sheet visible={visible} onClose={onClose} isEdited={isEdited}>
      {title === undefined ? (
        <PlayWayTypeList onClose={onClose} onPick={take} onOwn={setTitle} />
      ) : (
        <PlayWayCustomize
          isOpen={visible}
          title={title}
          roomDetailCtrl={roomDetailCtrl}
          onBack={position ? undefined : () => setTitle(undefined)}
          onEdit={setEdited}
          onSave={take}
        />
      )}
    </Sheet>
  );
}

const SHEET = {
  alignItems: 'stretch',
  maxHeight: screen.height * 0.8,
  paddingBottom: getBottomSpace(),
  borderTopLeftRadius: du(32),
  borderTopRightRadius: du(32),
} as const;
