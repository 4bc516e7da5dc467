/*
 * Shows the text inputs, and opens two writing panels on demand. The phone group and the comment
 * bar are steered through emitter proxies that Inputs creates and hands down, while the other
 * inputs use plain props. Each panel has its own flag and is mounted only while that flag is set.
 * They sit beside Samples, outside its scroll view, so they don't scroll with the cards.
 */
import { type ReactNode, useState } from 'react';
import { ke } from '../../../framework';
import { Text, useListener } from '../../../framework/rx';
import {
  type AreaCodeProxy,
  CommentBar,
  Composer,
  type KeyboardData,
  MultilineInput,
  PhoneAndCode,
  Pill,
  SearchBar,
  TextField,
  type TextFieldProxy,
} from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { Sample, Samples } from './Sample';

export function Inputs(): ReactNode {
  // The proxies are made in state initialisers so that they survive renders. A new proxy at each
  // render would part the listeners from the emitter.
  const [areaCode] = useState<AreaCodeProxy>(() => new ke.EmitterProxy());
  const [phone] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  // Carries an event in the other direction too: a press on the verify button emits beginCountDown
  // on it, with no request sent from here.
  const [code] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  // Kept only for the counter below the multiline field, which starts at 0/200 and follows
  // onChangeText.
  const [text, setText] = useState('');
  const [isWriting, setWriting] = useState(false);
  const [comment] = useState(() => new ke.EmitterProxy<KeyboardData>());
  const [isCommenting, setCommenting] = useState(false);
  // CommentBar gets no close callback here. Its onSend event on the shared proxy is what takes it
  // off the screen.
  useListener(comment, ['onSend'], () => setCommenting(false));
  return (
    <>
      <Samples>
        <Sample name="CInput">
          <TextField placeholder="Nickname" value="Luna" />
          <TextField placeholder="Password" pwdMode value="secret" />
          <TextField placeholder="No clear button" disClear />
        </Sample>
        <Sample name="CPhoneInputGroup">
          <PhoneAndCode
            Proxy_areaCode={areaCode}
            Proxy_phone={phone}
            Proxy_code={code}
            onPress_verifyCode={() => code.emit('beginCountDown')}
          />
        </Sample>
        <Sample name="CInputPanel">
          <Pill title="Write" onPress={() => setWriting(true)} />
        </Sample>
        <Sample name="CKeyboard_001">
          <Pill title="Comment" onPress={() => setCommenting(true)} />
        </Sample>
        <Sample name="SearchBar">
          <SearchBar placeholder="Search" editable={false} />
        </Sample>
        <Sample name="MultilineInput">
          <MultilineInput placeholder="What's new?" maxLength={200} onChangeText={setText} style={{ height: 90 }} />
          <Text style={['fs_24', { color: GREY_550 }]}>{`${text.length}/200`}</Text>
        </Sample>
      </Samples>
      {isCommenting && <CommentBar proxy={comment} />}
      {isWriting && <Composer mentionUser={{ nickname: 'Luna', accountId: 1001 }} onClose={() => setWriting(false)} />}
    </>
  );
}
