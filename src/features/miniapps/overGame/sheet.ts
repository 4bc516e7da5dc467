import { du, sheet } from '../../../ui';
import { GREY_200, GREY_550, GREY_900 } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';

export const profileCardSheet = sheet(() => ({
  CDraProfileCard: { width: '100%', height: '100%', ...centred },
  CDraProfileCard_Touchable: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    backgroundColor: 'rgba(0,0,0,.46)',
  },
  CDraProfileCard_box: {
    width: du(676),
    height: du(470),
    paddingTop: du(32),
    borderRadius: du(32),
    backgroundColor: 'white',
  },
  CDraProfileCard_operBtns: { ...row, justifyContent: 'space-between', height: du(148), paddingHorizontal: du(32) },
  CDraProfileCard_operBtns_btn: { width: du(296), height: du(84) },
  CDraProfileCard_operBtns_btn_gift: {
    ...row,
    position: 'absolute',
    right: du(32),
    top: du(60),
    width: du(160),
    height: du(64),
  },
  CDraProfileCard_operBtns_btn_gift_icon: { width: du(28), height: du(28), marginRight: du(6), marginBottom: du(2) },
  CDraProfileCard_UserInfo: { flexDirection: 'row', height: du(120), paddingHorizontal: du(32) },
  CDraProfileCard_HeadImage: { width: du(88), height: du(88), marginTop: du(16) },
  CDraProfileCard_Nickname: { height: du(44), marginTop: du(16), marginLeft: du(26) },
}));

export const purchaseSheet = sheet(() => ({
  CGame_Recharge_drawer: {
    width: '100%',
    marginTop: du(10),
    backgroundColor: 'white',
    borderTopLeftRadius: du(36),
    borderTopRightRadius: du(36),
    alignItems: 'center',
  },
  CGame_Recharge_drawer_line: {
    width: du(68),
    height: du(8),
    marginTop: du(32),
    borderRadius: du(42),
    backgroundColor: GREY_200,
  },
  CGame_Recharge_title: { marginTop: du(36), fontWeight: '500', fontSize: du(36), color: GREY_900 },
  CGame_Recharge_money_box: { ...row, marginTop: du(72) },
  CGame_Recharge_money: { fontWeight: '600', marginRight: du(16), fontSize: du(64), color: GREY_900 },
  CGame_Recharge_image: { width: du(36), height: du(36), marginTop: du(14) },
  CGame_Recharge_remainMoney: { marginTop: du(72), fontSize: du(28), color: GREY_550 },
  CGame_Recharge_btn: { width: du(686), height: du(92), marginTop: du(28), marginBottom: du(92) },
}));
