import { StyleSheet } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { AppText } from './AppText';

/** "good": paid or on time; "bad": late or cancelled; "open": waits for the traveller; "over": past. */
export type StatusTone = 'good' | 'bad' | 'open' | 'over';

export const statusColors: Record<StatusTone, string> = {
  good: Colors.activeColor,
  bad: Colors.dangerous,
  open: Colors.secondaryColor,
  over: Colors.gray,
};

interface Props {
  tone: StatusTone;
  children: string;
}

/** How something stands, at the end of its line. */
export const StatusWord = ({ tone, children }: Props) => (
  <AppText style={[styles.word, { color: statusColors[tone] }]}>{children}</AppText>
);

const styles = StyleSheet.create({
  word: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textSmall },
});
