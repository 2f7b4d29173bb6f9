import {
  type ComponentProps,
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { createRegex, withoutStrayBlanks } from '@/core/patterns';
import { hasOtherLetters, trimUnicode } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import { ButtonIcon } from '../buttons/ButtonIcon';
import { Icon, type IconSpec } from '../pictures/Icon';
import { AppText } from '../text/AppText';
import { AppTextInput } from './AppTextInput';
import { FieldErrorMessage } from './FieldErrorMessage';
import { FieldLabel, type LabelPosition, RequiredStar } from './FieldLabel';
import {
  type FieldContext,
  type FieldError,
  hasError,
  messageOf,
  reportOf,
  type ValueReport,
} from './fieldReports';
import { FIELD_HEIGHT, fieldStyles, type ValidityLook, validityBorder } from './fieldStyles';
import { useKeptCaret } from './useKeptCaret';

export interface InputHandle {
  focus: () => void;
  blur: () => void;
}

type TextBoxProps = Omit<
  ComponentProps<typeof AppTextInput>,
  'ref' | 'value' | 'defaultValue' | 'onChangeText' | 'style'
>;

export interface InputCustomProps extends TextBoxProps {
  ref?: Ref<InputHandle>;
  /** The text as whoever uses the field holds it. One that differs from what the field last reported replaces the text. */
  defaultValue?: string;
  /** Also called once when the field is first shown. */
  onChangeText?: (value: string, report: ValueReport) => void;
  dataContext?: FieldContext;
  /** A pattern, also as text between slashes. Without one every text is valid. */
  regex?: RegExp | string;
  /** What the pattern is held against, where the box shows only a part of it. */
  whole?: (text: string) => string;
  /** Whether an empty text fits the pattern. */
  emptyAble?: boolean;
  /** false leaves the checking to the owner. */
  validateOnChange?: boolean;
  /** Becoming truthy, it checks a field that nobody has typed in yet. */
  forceValid?: unknown;
  /** Writes what is typed in a form of its own; also given the text before. */
  format?: (typed: string, before: string) => string;
  /** Turns accented letters into plain ones after a word and on leaving. */
  non_ascii?: boolean;
  /** Leaving the field changes and reports nothing. */
  onBlurNotCalc?: boolean;
  /** Stands before the text and is part of the reported value. */
  prefix?: string;
  label?: string;
  positionLabel?: LabelPosition;
  /** The red star. Without it, fields with a pattern have one. */
  required?: boolean;
  starNotShow?: boolean;
  placeholderTextColor?: ColorValue;
  stylePlaceholder?: StyleProp<TextStyle>;
  typeInput?: ValidityLook;
  error?: FieldError;
  /** For the only field of a form: the focus stays in it, so its error has to be said. */
  isAlone?: boolean;
  /** For screen readers, which don't see the placeholder. */
  hint?: string;
  icon?: IconSpec;
  iconComponent?: ReactNode;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

function fits(text: string, regex: RegExp | string | undefined, emptyAble: boolean): boolean {
  // The pattern is made anew for each check: one with the global flag goes on where it last matched.
  const pattern = regex ? createRegex(String(regex)) : undefined;
  if (!pattern) return true;
  return text ? pattern.test(text) : emptyAble;
}

const withoutPrefix = (value: string, prefix: string) =>
  value.startsWith(prefix) ? value.slice(prefix.length) : value;

/** A line of text that is checked while it is typed. */
export function InputCustom({
  ref,
  defaultValue = '',
  onChangeText,
  dataContext,
  regex,
  whole = (text) => text,
  emptyAble = true,
  validateOnChange = true,
  forceValid,
  format = (typed) => typed,
  non_ascii = false,
  onBlurNotCalc = false,
  prefix = '',
  label,
  positionLabel = 'top',
  required,
  starNotShow = false,
  placeholder,
  placeholderTextColor,
  stylePlaceholder,
  secureTextEntry = false,
  typeInput,
  error,
  isAlone,
  hint,
  icon,
  iconComponent,
  style,
  textStyle,
  onBlur,
  ...box
}: InputCustomProps) {
  const given = withoutPrefix(defaultValue, prefix);
  const [text, setText] = useState(given);
  const [isValid, setIsValid] = useState(true);
  const [isHidden, setIsHidden] = useState(secureTextEntry);
  const textBox = useRef<TextInput>(null);
  const errorId = useId();
  const keepCaret = useKeptCaret(textBox);

  // Accents and blanks that will go anyway make a name no less valid while it is typed.
  const isFit = (value: string, mayBeEmpty: boolean) => {
    const written = whole(non_ascii ? trimUnicode(value) : value);
    return fits(secureTextEntry ? written : withoutStrayBlanks(written, regex), regex, mayBeEmpty);
  };

  const focus = () => textBox.current?.focus();
  useImperativeHandle(ref, () => ({ focus, blur: () => textBox.current?.blur() }));

  /** What nobody has typed keeps its accents: an account's form would take another spelling for a change. */
  const isTyped = useRef(false);

  function change(typed: string, mustFold = false) {
    const next = format(mustFold ? trimUnicode(typed) : typed, text);
    const nextIsValid = validateOnChange ? isFit(next, emptyAble) : isValid;
    onChangeText?.(next && prefix + next, reportOf(dataContext, nextIsValid));
    setText(next);
    setIsValid(nextIsValid);
  }

  const checked = useRef<{ given: string; emptyAble: boolean; forceValid: unknown }>(undefined);
  const followOwner = useEffectEvent((now: NonNullable<typeof checked.current>) => {
    const last = checked.current;
    checked.current = now;
    if (!last) {
      // Nobody is told off for a field that they haven't reached yet.
      onChangeText?.(defaultValue, reportOf(dataContext, isFit(given, true)));
    } else if (now.given !== last.given && now.given !== text) {
      change(now.given);
    } else if (
      now.emptyAble !== last.emptyAble ||
      (regex && now.forceValid && now.forceValid !== last.forceValid)
    ) {
      change(text);
    }
  });
  useEffect(() => followOwner({ given, emptyAble, forceValid }), [given, emptyAble, forceValid]);

  const looksValid = isValid && !hasError(error);
  const mistake = non_ascii && hasOtherLetters(text) ? 'label_latin_letters' : 'label_check_entry';
  const whatIsWrong =
    messageOf(error) ??
    (forceValid && !looksValid ? translate(text ? mistake : 'input_required') : undefined);
  const border = validityBorder(typeInput, looksValid);
  const hasLine = typeInput === 'line';
  const hasStar = (required ?? !!regex) && !starNotShow;
  const isBeside = positionLabel === 'left';
  const labelText = !!label && (
    <FieldLabel text={label} required={hasStar} isBeside={isBeside} onPress={focus} />
  );

  return (
    <View style={[styles.field, !hasLine && border, style]}>
      <View style={[styles.row, hasLine && border]}>
        {icon && <Icon {...icon} />}
        {iconComponent}
        {isBeside && labelText}
        <View style={styles.column}>
          {!isBeside && labelText}
          <View style={styles.line}>
            {!text && !!placeholder && (
              <AppText
                aria-hidden
                numberOfLines={1}
                style={[
                  fieldStyles.placeholder,
                  styles.placeholder,
                  stylePlaceholder,
                  placeholderTextColor !== undefined && { color: placeholderTextColor },
                ]}
              >
                {placeholder}
                {hasStar && !label && <RequiredStar />}
              </AppText>
            )}
            {!!prefix && (!!text || !placeholder) && (
              <AppText style={[fieldStyles.value, textStyle]}>{prefix}</AppText>
            )}
            <AppTextInput
              accessibilityLabel={label || placeholder}
              {...box}
              ref={textBox}
              aria-invalid={!looksValid}
              aria-required={required ?? hasStar}
              aria-describedby={errorId}
              value={text}
              isPassword={secureTextEntry}
              // What the browser's box holds at this moment: the caret's place counts in that, not in the text that is kept.
              onChange={({ nativeEvent }) => keepCaret(nativeEvent.text)}
              onChangeText={(typed) => {
                isTyped.current = true;
                change(typed, non_ascii && /\s$/.test(typed));
              }}
              onBlur={(event) => {
                if (isTyped.current && non_ascii && !onBlurNotCalc && /\S$/.test(text)) change(text, true);
                onBlur?.(event);
              }}
              secureTextEntry={isHidden}
              style={[styles.box, textStyle]}
            />
          </View>
        </View>
        {secureTextEntry && (
          <ButtonIcon
            accessibilityLabel={translate(isHidden ? 'label_show_password' : 'label_hide_password')}
            icon={{ name: isHidden ? 'eye-blocked' : 'eye', size: percentOfWidth(5), color: Colors.gray }}
            onPress={() => setIsHidden(!isHidden)}
            style={styles.eye}
          />
        )}
      </View>
      <FieldErrorMessage isNews={isAlone} id={errorId} error={whatIsWrong} look={typeInput} hint={hint} />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { justifyContent: 'center', width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(2) },
  column: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center' },
  placeholder: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  // A browser gives an input a width of its own, which would push the row apart.
  box: { flex: 1, minWidth: 0, height: FIELD_HEIGHT },
  eye: { width: 44, height: 44 },
});
