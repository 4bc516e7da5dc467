export const SEX = { male: 1, female: 2 } as const;
export type Sex = (typeof SEX)[keyof typeof SEX];
export interface ProfileData {
  nickname: string;
  sex?: Sex;
  /** As "2004/02/29". */
  birthday?: string;
  /** What the user has chosen is never replaced by something made up. */
  nameEdited: boolean;
  imageEdited: boolean;
  sexEdited: boolean;
}
