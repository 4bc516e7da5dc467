/** A phone's keyboard opens with every field, so its space is reserved from the start. */
export const useKeyboardSpace = (usual: number): number => usual;
