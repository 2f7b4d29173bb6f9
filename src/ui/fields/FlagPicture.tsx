import { Image, StyleSheet } from 'react-native';
import { flags } from '@/assets/resourcesPhoneInput/flags/flags';

export function FlagPicture({ iso2 }: { iso2: string }) {
  const flag = flags[iso2];
  return flag && <Image source={flag} resizeMode="contain" style={styles.picture} />;
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
