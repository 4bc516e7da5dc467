import type { Id } from '../../../model/ids';

/** The data of a notice about the user's own content, besides its type. */
export interface SystemRecordInfo {
  name?: string;
  reason?: string;
  listOrder?: number;
  daySort?: number;
  weekSort?: number;
  gameName?: string;
  dateType?: number;
  type?: number;
  createTime?: number | string;
}

/** The latest notice of a type; each type uses some of the fields. */
export interface Notice {
  date?: number;
  createTime?: number;
  unreadNum?: number | string;
  status?: number;
  type?: number;
  title?: string;
  content?: string;
  element?: string;
  reason?: string;
  relName?: string;
  relId?: Id;
  anotherId?: Id;
  anotherName?: string;
  remarkName?: string;
  systemRecordInfo?: SystemRecordInfo;
  appId?: Id;
  showStatus?: number;
  /** For the assistant's messages: a purchase, a withdrawal, or an agency. */
  expandData?: {
    masonry?: number;
    time?: number | string;
    withdrawId?: string;
    withdrawStatus?: number;
    withdrawTime?: number | string;
    sendTime?: number | string;
    account?: string;
    money?: number | string;
    msg?: string;
    orgId?: Id;
    performersOrgStatus?: number;
    orgName?: string;
    lastOrgName?: string;
    createTime?: number | string;
  };
}
