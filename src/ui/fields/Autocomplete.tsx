import type { UnknownAction } from '@reduxjs/toolkit';
import {
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { Platform, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { ToastError } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import { isFailure } from '@/state/effects';
import type { AutoCompleteItem } from '@/state/main/types';
import { useAsk } from '@/state/useAsk';
import { PressableArea } from '../buttons/PressableArea';
import { Icon } from '../pictures/Icon';
import { AppText } from '../text/AppText';
import { FieldErrorMessage } from './FieldErrorMessage';
import { FieldLabel, type LabelPosition, RequiredStar } from './FieldLabel';
import { type FieldContext, type FieldError, hasError, reportOf, type ValueReport } from './fieldReports';
import { fieldStyles, type ValidityLook, validityBorder } from './fieldStyles';
import { usePicker } from './usePicker';

export interface SelectFieldProps {
  /** What opens the list, to be focused. */
  ref?: Ref<View>;
  /** The owner's value. Another one than the reported one replaces the choice. */
  defaultValue?: string | null;
  dataContext?: FieldContext;
  /** The field needs a choice. */
  require?: boolean;
  /** A required field isn't marked yet while nothing is chosen. */
  emptyAble?: boolean;
  error?: FieldError;
  typeInput?: ValidityLook;
  label?: string;
  /** On the left, the owner draws the label; the field only carries its name. */
  labelPosition?: LabelPosition;
  requireLabel?: boolean;
  placeholder?: string;
  disabled?: boolean;
  /** false keeps the keyboard away until the search box is pressed. */
  autoFocus?: boolean;
  onOpen?: () => void;
  onClose?: () => void;
  style?: StyleProp<ViewStyle>;
  styleTextActive?: StyleProp<TextStyle>;
  styleTextPlaceholer?: StyleProp<TextStyle>;
}

interface Props extends SelectFieldProps {
  data: readonly AutoCompleteItem[];
  /** Asks for the entries: again at each press for as long as there are none. */
  request?: () => UnknownAction;
  /** Also called once when the field is first shown. */
  valueChange?: (value: string | undefined, report: ValueReport) => void;
  isSearch?: boolean;
  loading?: boolean;
  /** Drawn in place of the field. */
  renderBase?: (open: () => void, close: () => void, text: string, clear: () => void) => ReactNode;
}

/** A choice from a list that opens on the whole screen. */
export function Autocomplete({
  ref,
  data,
  request,
  defaultValue,
  valueChange,
  dataContext,
  require = false,
  emptyAble = false,
  error,
  typeInput,
  label,
  labelPosition = 'top',
  requireLabel,
  placeholder,
  disabled,
  isSearch,
  loading,
  autoFocus,
  onOpen,
  onClose,
  renderBase,
  style,
  styleTextActive,
  styleTextPlaceholer,
}: Props) {
  const trigger = useRef<View>(null);
  const errorId = useId();
  useImperativeHandle(ref, () => trigger.current as View);
  const [chosen, setChosen] = useState(defaultValue);
  const entry = data.find(({ value }) => value === chosen);
  const text = entry?.label ?? '';
  const isValid = !!entry || !require || emptyAble;

  const report = (value: string | undefined, valid: boolean) =>
    valueChange?.(value, reportOf(dataContext, valid));

  function choose(value: string | undefined) {
    const isKnown = data.some((item) => item.value === value);
    setChosen(isKnown ? value : undefined);
    report(isKnown ? value : undefined, isKnown);
  }

  function close() {
    // Tab goes on from here, not from the top of the page.
    if (Platform.OS === 'web') trigger.current?.focus();
    onClose?.();
  }

  const picker = usePicker({ data, onPick: choose, onOpen, onClose: close });
  const ask = useAsk();

  async function open() {
    if (request && !data.length) {
      const [answer] = await ask(request());
      if (isFailure(answer)) ToastError({ message: 'not_loaded' });
      if (!answer || isFailure(answer)) return;
    }
    picker.open({
      title: placeholder || text || label || '',
      isSearch,
      autoFocus,
      loading,
      selectedValue: chosen,
    });
  }

  const checked = useRef<{ given: typeof defaultValue; isValid: boolean }>(undefined);
  const followOwner = useEffectEvent((now: NonNullable<typeof checked.current>) => {
    const last = checked.current;
    checked.current = now;
    if (!last) {
      report(entry?.value, !!entry || !require);
    } else if (now.given !== last.given && now.given !== chosen) {
      setChosen(now.given);
      const isKnown = data.some(({ value }) => value === now.given);
      if (now.given) report(now.given, isKnown || !require || emptyAble);
    } else if (last.isValid && !now.isValid) {
      report(undefined, false);
    }
  });
  // A stored choice isn't given up because its list is still on the way.
  const isWaiting = !data.length && !!defaultValue;
  useEffect(() => {
    if (!isWaiting) followOwner({ given: defaultValue, isValid });
  }, [isWaiting, defaultValue, isValid]);

  const border = validityBorder(typeInput, isValid && !hasError(error));
  const hasLine = typeInput === 'line';

  if (renderBase)
    return renderBase(
      () => void open(),
      picker.close,
      text,
      () => choose(undefined),
    );

  return (
    <View style={[styles.field, style, !hasLine && border]}>
      {!!label && labelPosition === 'top' && <FieldLabel text={label} required={requireLabel} />}
      <PressableArea
        ref={trigger}
        accessibilityLabel={[label || placeholder, text].filter(Boolean).join(': ')}
        aria-describedby={errorId}
        disabled={disabled}
        onPress={() => void open()}
        style={[fieldStyles.box, styles.trigger, hasLine && border, disabled && styles.disabled]}
      >
        <AppText
          numberOfLines={1}
          style={[
            styles.text,
            text ? [fieldStyles.value, styleTextActive] : [fieldStyles.placeholder, styleTextPlaceholer],
          ]}
        >
          {text || placeholder}
          {require && !requireLabel && !text && !!placeholder && <RequiredStar />}
        </AppText>
        <Icon name="arrow_drop_down" size={percentOfWidth(5)} color={Colors.gray} />
      </PressableArea>
      <FieldErrorMessage
        id={errorId}
        error={error}
        look={typeInput}
        hint={require && !text && translate('label_required')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { width: '100%' },
  trigger: { flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.5 },
  text: { flex: 1 },
});
