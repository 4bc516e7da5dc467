import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { Image, InPanel, MsgDlg, Text, useData, View } from '../../../framework/rx';
import { Button, ButtonShell, CSTYLE, du, TextField } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { DialogShell } from '../../../ui/dialogs/shells';
import { DialogHeader } from '../header';
import { PictureCheck, type PictureCheckParam } from './PictureCheck';

function Check({ param, close }: { param: PictureCheckParam; close: () => void }): ReactNode {
  const [check] = useState(() => new PictureCheck(param, close));
  const { state, answer } = check;
  useData(state);
  useData(answer, ['value']);
  // A captcha may arrive after the dialog has closed.
  useEffect(() => () => state.destroy(), [state]);
  return (
    <>
      <DialogHeader title={G.LANG.calculation_results} close={close} />
      <View style={{ alignItems: 'center', paddingVertical: du(36) }}>
        {!!state.data.graphImg && (
          <View style={ROW}>
            <Image
              accessible
              role="img"
              aria-label={G.LANG.sum_in_picture}
              source={state.data.graphImg}
              resizeMode="stretch"
              style={PICTURE}
            />
            {/* Whoever waits for another picture may still close the panel. */}
            <InPanel value={false}>
              <ButtonShell onPress={check.fetch}>
                <Text style={[CSTYLE.FS_28, { color: VIOLET_TEXT, padding: du(16) }]}>{G.LANG.change_one}</Text>
              </ButtonShell>
            </InPanel>
          </View>
        )}
        <TextField
          proxy={answer}
          maxLength={6}
          keyboardType="numeric"
          placeholder={G.LANG.enter_calculation_result}
          inputStyle="MsgDlg_CodeVerGraph-Input"
          style="MsgDlg_CodeVerGraph-Input-Container"
          onSubmitEditing={() => answer.data.value && check.send()}
        />
        <Button
          look="answer"
          title={G.LangAdapter.isChina() ? G.LANG.next_step : G.LANG.continue_1}
          disabled={!answer.data.value}
          style={{ width: '80%', marginTop: du(48) }}
          onPress={check.send}
        />
      </View>
    </>
  );
}

export class PictureCheckDialog extends MsgDlg<PictureCheckParam> {
  static __className = 'G.MsgDlg_CodeVerGraph';
  private readonly end = () => this.close();
  override _render(): ReactNode {
    return (
      <DialogShell back={this.end} label={G.LANG.calculation_results}>
        <Check param={this.given} close={this.end} />
      </DialogShell>
    );
  }
}

const ROW = { flexDirection: 'row', alignItems: 'center', marginBottom: du(28) } as const;
const PICTURE = { width: du(180), height: du(92), borderRadius: du(12), backgroundColor: '#D9D9D9' };
