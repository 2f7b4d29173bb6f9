/*
 * Keeps the card number as bare digits in its own state and derives brand, payment method and
 * validity from them at each render. Typed text is reduced to digits again before it is compared,
 * stored and reported, so the formatting never reaches the owner. The default value is read at the
 * first render only; a later one doesn't replace what was typed.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardImages } from '@/assets/images/cardImages';
import { luhnCheck } from '@/core/patterns';
import { digitsOf } from '@/core/text';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { findBrand, formatCardNumber, UNKNOWN_BRAND } from './cardNumbers';
import { FieldErrorText } from './FieldErrorMessage';
import { type FieldContext, hasError } from './fieldReports';
import { validityBorder } from './fieldStyles';
import { InputCustom, type InputCustomProps } from './InputCustom';

interface Props extends Omit<InputCustomProps, 'onChangeText' | 'format'> {
  /** Identifiers of the payment methods on offer; they decide which brands are taken. */
  methods?: readonly string[];
  /** The digits, and the method that takes the card. */
  onChangeText?: (digits: string, method: string | undefined, dataContext: FieldContext | undefined) => void;
  /**
   * Called at each change of the digits that leaves a known brand, also when the brand is still
   * the same.
   */
  onCardTypeChanged?: (brand: string) => void;
}

/** A card's number, with the picture of its brand. */
export function CardNumber({
  methods = [],
  onChangeText,
  onCardTypeChanged,
  defaultValue = '',
  dataContext,
  forceValid,
  typeInput,
  error,
  style,
  onBlur,
  ...input
}: Props) {
  const [digits, setDigits] = useState(() => digitsOf(defaultValue));
  const { brand, method } = findBrand(digits, methods);
  const isValid = brand !== UNKNOWN_BRAND && luhnCheck(digits);
  // An empty field passes until forceValid is set, while digits that fail either check are marked
  // at once, even half typed.
  const looksValid = !hasError(error) && (isValid || (!digits && !forceValid));

  function change(text: string) {
    const next = digitsOf(text);
    // Text that differs only in its formatting is no change: "4111 1" and "41111" both give 41111.
    if (next === digits) return;
    // The brand and method of this render still belong to the old digits, so they are looked up
    // again for the new ones.
    const found = findBrand(next, methods);
    setDigits(next);
    if (found.brand !== UNKNOWN_BRAND) onCardTypeChanged?.(found.brand);
    onChangeText?.(next, found.method, dataContext);
  }

  return (
    <View style={style}>
      <View style={[styles.row, validityBorder(typeInput, looksValid)]}>
        <InputCustom
          keyboardType="number-pad"
          autoComplete="cc-number"
          {...input}
          defaultValue={formatCardNumber(digits)}
          onChangeText={change}
          format={formatCardNumber}
          error={error || !looksValid}
          onBlur={(event) => {
            // The methods may have come after the number.
            if (onBlur) onBlur(event);
            else onChangeText?.(digits, method, dataContext);
          }}
          style={styles.input}
        />
        <Image accessibilityLabel="" source={CardImages[brand]} contentFit="contain" style={styles.brand} />
      </View>
      <FieldErrorText error={error} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', width: '100%' },
  input: { flex: 1, width: 'auto' },
  brand: { width: percentOfWidth(12), height: percentOfHeight(4) },
});
