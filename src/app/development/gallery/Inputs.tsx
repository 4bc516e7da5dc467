import { type ReactNode, useState } from 'react';
import { ke } from '../../../framework';
import { Text, useListener } from '../../../framework/rx';
import {
  type AreaCodeProxy,
  CBtn,
  CInput,
  CInputPanel,
  type CInputProxy,
  CKeyboard_001,
  CPhoneInputGroup,
  type KeyboardData,
  MultilineInput,
  SearchBar,
} from '../../../ui';
import { GREY } from '../../../ui/colours';
import { Sample, Samples } from './Sample';

export function Inputs(): ReactNode {
  const [areaCode] = useState<AreaCodeProxy>(() => new ke.EmitterProxy());
  const [phone] = useState<CInputProxy>(() => new ke.EmitterProxy());
  const [code] = useState<CInputProxy>(() => new ke.EmitterProxy());
  const [text, setText] = useState('');
  const [isWriting, setWriting] = useState(false);
  const [comment] = useState(() => new ke.EmitterProxy<KeyboardData>());
  const [isCommenting, setCommenting] = useState(false);
  useListener(comment, ['onSend'], () => setCommenting(false));
  return (
    <>
      <Samples>
        <Sample name="CInput">
          <CInput placeholder="Nickname" value="Luna" />
          <CInput placeholder="Password" pwdMode value="secret" />
          <CInput placeholder="No clear button" disClear />
        </Sample>
        <Sample name="CPhoneInputGroup">
          <CPhoneInputGroup
            Proxy_areaCode={areaCode}
            Proxy_phone={phone}
            Proxy_code={code}
            onPress_verifyCode={() => code.emit('beginCountDown')}
          />
        </Sample>
        <Sample name="CInputPanel">
          <CBtn title="Write" onPress={() => setWriting(true)} />
        </Sample>
        <Sample name="CKeyboard_001">
          <CBtn title="Comment" onPress={() => setCommenting(true)} />
        </Sample>
        <Sample name="SearchBar">
          <SearchBar placeholder="Search" editable={false} />
        </Sample>
        <Sample name="MultilineInput">
          <MultilineInput placeholder="What's new?" maxLength={200} onChangeText={setText} style={{ height: 90 }} />
          <Text style={['fs_24', { color: GREY }]}>{`${text.length}/200`}</Text>
        </Sample>
      </Samples>
      {isCommenting && <CKeyboard_001 proxy={comment} />}
      {isWriting && (
        <CInputPanel mentionUser={{ nickname: 'Luna', accountId: 1001 }} onClose={() => setWriting(false)} />
      )}
    </>
  );
}
