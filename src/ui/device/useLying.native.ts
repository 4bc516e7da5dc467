import { useWindowDimensions } from 'react-native';

export function useLying(): boolean {
  const { width, height } = useWindowDimensions();
  return width > height;
}
