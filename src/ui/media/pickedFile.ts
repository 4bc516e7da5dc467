/** A chosen picture or video, in the picker's format. */
export interface PickedFile {
  uri: string;
  filename?: string;
  width?: number;
  height?: number;
  /** In bytes. */
  size?: number;
  type?: string;
  /** The cover of a video. */
  coverUri?: string;
  duration?: number;
}
