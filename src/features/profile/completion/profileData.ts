import type { SEX } from '../../../data/config/sex';

export type Sex = (typeof SEX)[keyof typeof SEX];
export interface ProfileData {
  nickname: string;
  sex?: Sex;
  /** As "2004/02/29". */
  birthday?: string;
  /** The user's own choice must not be replaced by a generated name. */
  nameEdited: boolean;
  imageEdited: boolean;
  sexEdited: boolean;
}
