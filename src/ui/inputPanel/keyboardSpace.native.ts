/** A phone's keyboard comes with every field: its place is kept from the start. */
export const useKeyboardSpace = (usual: number): number => usual;
