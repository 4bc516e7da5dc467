export const SEX = { male: 1, female: 2 } as const;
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
