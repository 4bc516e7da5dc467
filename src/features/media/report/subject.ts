import { G } from '../../../framework';

type ReportSource =
  'user_private_chat' | 'user_center' | 'voice_room' | 'voice_room_user' | 'post' | 'post_comment' | 'note' | 'wall';

/** The reported object in the feature's format, which is sent to the server unchanged. */
export interface ReportTarget {
  [field: string]: unknown;
  uuId?: number | string;
  reportSource?: ReportSource;
  nickname?: string;
  roomName?: string;
  vostaId?: number | string;
}
/** A post, a comment or a note. */
export interface ReportedContent {
  nickname?: string;
  title?: string;
  content?: string;
  photo?: unknown;
  video?: unknown;
  voice?: unknown;
}

const ATTACHED = [
  ['photo', 'image'],
  ['video', 'video'],
  ['voice', 'audio'],
] as const;

function textOf(content: ReportedContent): string {
  const { title, content: text } = content;
  const attached = ATTACHED.find(([field]) => content[field]);
  return title || text || (attached ? `[${G.LANG[attached[1]]}]` : '');
}

export interface Subject {
  kind: 'person' | 'room' | 'words' | 'note';
  /** Highlighted before or within the text. */
  name?: string;
  text: string;
}

/** The summary of the reported object; undefined if it is obvious. */
export function subjectOf(target: ReportTarget, content: ReportedContent = {}): Subject | undefined {
  const { nickname, roomName, vostaId } = target;
  switch (target.reportSource) {
    case 'post':
    case 'post_comment':
      return { kind: 'words', name: content.nickname, text: textOf(content) };
    case 'note':
      return { kind: 'note', text: content.content ?? '' };
    case 'voice_room':
    case 'voice_room_user':
    case 'user_center':
      if (nickname) return { kind: 'person', text: G.LANG.report_user, name: nickname };
      return { kind: 'room', text: G.LANG.report_party_title, name: `${roomName ?? ''} ID ${vostaId ?? ''}` };
    default:
      return undefined;
  }
}
