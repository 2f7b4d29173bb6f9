/*
 * Renders the inputs for number, holder, expiry and security code, and reports every edit to the
 * owner as a partial change. The owner merges these into its values, works out the errors and
 * raises forceValid when a check has failed. It can also move the focus to a field by name,
 * through the handle put into ref.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import type { cardErrors } from '@/state/payment/cardCriteria';
import { CardNumber } from '@/ui/fields/CardNumber';
import { fieldStyles } from '@/ui/fields/fieldStyles';
import { InputCustom, type InputHandle } from '@/ui/fields/InputCustom';
import { InputPattern } from '@/ui/fields/InputPattern';

/**
 * The keys double as the names under which the inputs are kept and errors are looked up, so
 * renaming one affects all three.
 */
export interface CardValues {
  cardNumber: string;
  /** Identifier of the payment method that takes the card. */
  method?: string;
  /**
   * The one value here that PaymentInternational restores when the form is opened again; the
   * others start empty.
   */
  nameCard: string;
  dayExpiry: string;
  cvv: string;
}

/**
 * All strings are empty and method is left out, so a check for any truthy value tells an untouched
 * card from one that was begun.
 */
export const emptyCard: CardValues = { cardNumber: '', nameCard: '', dayExpiry: '', cvv: '' };

export interface CardFieldsHandle {
  /** Leads to the field that a message is about. */
  focus: (field: string) => void;
}

interface Props {
  ref?: Ref<CardFieldsHandle>;
  values: CardValues;
  /**
   * Identifiers that CardNumber may match. It reports the match together with the number, so both
   * travel in one change.
   */
  methods: readonly string[];
  /** Changes when the traveller is to see what is missing. */
  forceValid: number;
  /** Translation keys of what is wrong. */
  errors: ReturnType<typeof cardErrors>;
  /** One field at a time: a browser that fills in a kept card changes them all at once. */
  onChange: (change: Partial<CardValues>) => void;
}

/**
 * Three or four digits and nothing else: 123 and 1234 pass, 12 and 12a don't. The maxLength of the
 * field has to stay at the upper bound.
 */
const SECURITY_CODE = /^\d{3,4}$/;

/** What stands on the card. */
export function CardFields({ ref, values, methods, forceValid, errors, onChange }: Props) {
  // Nobody is told off while still typing; after the first warning every field shows how it stands.
  const checking = forceValid
    ? ({ forceValid, typeInput: 'line', emptyAble: false } as const)
    : { style: fieldStyles.validLine };
  // Gives undefined for a field without an error, so translate is never called without a key.
  const errorOf = (field: keyof typeof errors) => {
    const key = errors[field];
    return key && translate(key);
  };
  // The mounted inputs by field name. A ref and not state, because filling it must not cause a
  // render.
  const fields = useRef<Record<string, InputHandle | null>>({});
  // Makes the ref callback for one field. React calls it with null when the input goes away, so no
  // removed input stays behind to be focused.
  const keep = (field: keyof CardValues) => (input: InputHandle | null) => {
    fields.current[field] = input;
  };
  // The lookup happens at the time of the call, so the handle finds the inputs mounted then. A
  // name without an input does nothing.
  useImperativeHandle(ref, () => ({ focus: (field) => fields.current[field]?.focus() }));
  return (
    <>
      <CardNumber
        ref={keep('cardNumber')}
        label={translate('number_card')}
        placeholder="1111-2222-3333-4444"
        required
        methods={methods}
        {...checking}
        error={errorOf('cardNumber')}
        defaultValue={values.cardNumber}
        onChangeText={(cardNumber, method) => onChange({ cardNumber, method })}
      />
      <InputCustom
        ref={keep('nameCard')}
        label={translate('name_owner_card')}
        placeholder={translate('full_name_card')}
        required
        non_ascii
        autoCapitalize="characters"
        autoComplete="cc-name"
        regex={/\S/}
        {...checking}
        error={errorOf('nameCard')}
        defaultValue={values.nameCard}
        onChangeText={(nameCard) => onChange({ nameCard })}
      />
      <View style={styles.row}>
        <View style={styles.half}>
          <InputPattern
            ref={keep('dayExpiry')}
            label={translate('day_expiry')}
            placeholder={translate('day_expiry_placeholder')}
            required
            {...checking}
            error={errorOf('dayExpiry')}
            defaultValue={values.dayExpiry}
            onChangeText={(dayExpiry) => onChange({ dayExpiry })}
          />
        </View>
        <View style={styles.half}>
          <InputCustom
            ref={keep('cvv')}
            label={translate('number_cvv')}
            placeholder={translate('number_cvv')}
            required
            keyboardType="number-pad"
            autoComplete="cc-csc"
            maxLength={4}
            secureTextEntry
            regex={SECURITY_CODE}
            {...checking}
            error={errorOf('cvv')}
            defaultValue={values.cvv}
            onChangeText={(cvv) => onChange({ cvv })}
          />
        </View>
      </View>
    </>
  );
}

/**
 * Both halves have flex 1 and share equally what the gap leaves of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Dimensions.paddingDefault },
  half: { flex: 1 },
});
