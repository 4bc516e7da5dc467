import { ACCOUNT_REFUSAL } from '../../../data/config/accountRefusals';
import { G, ke } from '../../../framework';
import { LoginRequest } from '../../../model/account/login';
import { refusalOf } from '../../../model/account/refusals';
import { SMS_TEMPLATE } from '../../../model/account/server';
import type { TextFieldProxy } from '../../../ui';

export interface PictureCheckParam {
  phone: string;
  areaCode?: string;
  /** A captcha that the caller has already loaded, with its signature. */
  graphImg?: string;
  graphSign?: string;
  isBindValid?: number;
  onSendSuccess?: () => void;
}
type State = Pick<PictureCheckParam, 'graphImg' | 'graphSign'>;

const SENT = 0;

/** The captcha that must be solved before a text message is sent. */
export class PictureCheck {
  readonly state = new ke.Emitter<State>();
  readonly answer: TextFieldProxy = new ke.EmitterProxy();
  private isSending = false;

  constructor(
    private readonly param: PictureCheckParam,
    private readonly close: () => void,
  ) {
    this.state.setData({ graphImg: param.graphImg, graphSign: param.graphSign });
    if (!param.graphSign) void this.fetch();
  }

  readonly fetch = (): Promise<void> =>
    new Promise((answered) => {
      const { phone, areaCode } = this.param;
      LoginRequest.sendCodeGraph(phone, SMS_TEMPLATE, areaCode, (_error, reply) => {
        answered();
        const picture = reply?.data?.data;
        if (picture) this.state.setData({ graphImg: picture.imageBase64, graphSign: picture.sign });
      });
    });

  /** Only one request at a time, as the number of text messages per day is limited. */
  readonly send = () => {
    if (this.isSending) return;
    this.isSending = true;
    // The keyboard's own key sends it, too, so no button can show that.
    const hideLoading = ke.showLoading();
    const { phone, areaCode, isBindValid, onSendSuccess } = this.param;
    const answer = this.answer.data.value ?? '';
    const sign = this.state.data.graphSign ?? '';
    LoginRequest.sendSmsV2(
      phone,
      answer,
      sign,
      areaCode,
      SMS_TEMPLATE,
      (error, reply) => {
        this.isSending = false;
        hideLoading();
        switch (reply?.status) {
          case SENT:
          case ACCOUNT_REFUSAL.codeAlreadySent:
            onSendSuccess?.();
            return this.close();
          case ACCOUNT_REFUSAL.phoneNotBound:
            ke.MSG.show(G.LANG.mobile_number_not_bound);
            return this.close();
          case ACCOUNT_REFUSAL.tooManyMessages:
            ke.MSG.show(G.LANG.sms_sending_upper_limit);
            return this.close();
          case ACCOUNT_REFUSAL.wrongPictureAnswer:
            void this.fetch();
        }
        ke.MSG.show(textOf(error) || (reply && refusalOf(reply)));
        this.answer.setData({ value: null });
      },
      isBindValid,
    );
  };
}

const textOf = (error: unknown): string | undefined => {
  if (typeof error === 'string') return error;
  return (error as { msg?: string } | undefined)?.msg;
};
