import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { digitsOf } from '@/core/text';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { AppTextInput } from '@/ui/fields/AppTextInput';
import { AppText } from '@/ui/text/AppText';

interface Props {
  label: string;
  length: number;
  /** Told the whole code, or an empty text while digits are missing. */
  onChange: (code: string) => void;
}

/** What was typed or pasted into a text, wherever in it the unseen cursor stood. */
function addedTo(before: string, after: string): string {
  if (after.endsWith(before)) return after.slice(0, after.length - before.length);
  const start = [...before, ''].findIndex((digit, position) => digit !== after[position]);
  return after.slice(start, start + after.length - before.length);
}

/** A code of digits, each in a cell. It is one field all the same, so that a code can be pasted or filled in. */
export function CodeInput({ label, length, onChange }: Props) {
  const [typed, setTyped] = useState('');

  function change(text: string) {
    const all = digitsOf(text);
    // What is typed into a full field isn't more of the old code, but the first digit of a new one.
    const isNew = typed.length === length && all.length > length;
    const digits = (isNew ? addedTo(typed, all) : all).slice(0, length);
    setTyped(digits);
    onChange(digits.length === length ? digits : '');
  }

  return (
    <View style={styles.row}>
      {Array.from({ length }, (_, position) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
          key={position}
          aria-hidden
          style={[styles.cell, position === typed.length && styles.next]}
        >
          <AppText style={styles.digit}>{typed[position]}</AppText>
        </View>
      ))}
      <AppTextInput
        accessibilityLabel={label}
        value={typed}
        onChangeText={change}
        keyboardType="number-pad"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        autoFocus
        caretHidden
        style={styles.box}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  cell: {
    flex: 1,
    maxWidth: 48,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.gray,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  next: { borderWidth: 2, borderColor: Colors.accentColor },
  digit: { color: Colors.accentColor, fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textHeader },
  // This field lies over the cells and takes the taps; what it holds is drawn by them.
  box: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, opacity: 0 },
});
