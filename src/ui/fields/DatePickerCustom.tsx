import { type Ref, useEffect, useEffectEvent, useId, useState } from 'react';
import {
  Keyboard,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { App } from '@/core/airline/app';
import { dayjs, parseDate } from '@/core/dates';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { screen } from '@/core/theme/screen';
import { Button } from '../buttons/Button';
import { PressableArea } from '../buttons/PressableArea';
import { DialogTitle } from '../sheets/DialogTitle';
import { Modal } from '../sheets/Modal';
import { AppText } from '../text/AppText';
import { type DateLimits, dateWheels, isWithin, nearestWithin, turnDate, yearsAround } from './dateWheels';
import { FieldErrorMessage } from './FieldErrorMessage';
import { RequiredStar } from './FieldLabel';
import { type FieldContext, type FieldError, hasError, reportOf, type ValueReport } from './fieldReports';
import { fieldStyles, type ValidityLook, validityBorder } from './fieldStyles';
import { WheelPicker } from './WheelPicker';

interface Props extends DateLimits {
  /** What opens the wheels, to be focused. */
  ref?: Ref<View>;
  /** The owner's date; as text in the app's date format. */
  initDate?: Date | string | null;
  /** The chosen date in the app's date format. Also called once when the field is first shown. */
  onConfirm?: (value: string | undefined, report: ValueReport) => void;
  dataContext?: FieldContext;
  /** Keeps the wheels within the limits. Otherwise every day can be turned to, and a wrong one is refused. */
  outOfRangeDatesDisabled?: boolean;
  /** Why a day is refused. */
  dateInvalidError?: string;
  emptyAble?: boolean;
  /** Marks an empty field that needs a date. */
  forceValid?: unknown;
  required?: boolean;
  /** Name for screen readers; the owner draws the label. */
  label?: string;
  /** Shown while there is no date. */
  titleOpen?: string;
  titleConfirm?: string;
  /** As in `dateFormat`. */
  formatDate?: string;
  typeInput?: ValidityLook;
  error?: FieldError;
  inputStyle?: StyleProp<ViewStyle>;
  styleTxtDate?: StyleProp<TextStyle>;
  placeholderStyle?: StyleProp<TextStyle>;
}

function readDate(date: Props['initDate']): Date | undefined {
  if (typeof date === 'string') return parseDate(date, App.defaultDateFormat)?.toDate();
  return date && !Number.isNaN(date.getTime()) ? date : undefined;
}

const written = (date: Date) => dayjs(date).format(App.defaultDateFormat);

/** A date that is chosen on wheels. */
export function DatePickerCustom({
  ref,
  initDate,
  onConfirm,
  dataContext,
  minimumDate,
  maximumDate,
  outOfRangeDatesDisabled = true,
  dateInvalidError,
  emptyAble = false,
  forceValid,
  required = false,
  label,
  titleOpen,
  titleConfirm,
  formatDate = '%d %b %Y',
  typeInput,
  error,
  inputStyle,
  styleTxtDate,
  placeholderStyle,
}: Props) {
  const { bottom } = useSafeAreaInsets();
  const limits = { minimumDate, maximumDate };
  const wheelLimits = outOfRangeDatesDisabled ? limits : yearsAround(limits);
  const date = readDate(initDate);
  const [isOpen, setIsOpen] = useState(false);
  const errorId = useId();
  const [turned, setTurned] = useState(() => new Date());

  const isValid = date ? isWithin(date, limits) : emptyAble || !(minimumDate || maximumDate);
  // Nobody is told off for a field that they haven't reached yet.
  const looksValid = !hasError(error) && (isValid || (!date && !forceValid));
  const isRefused = !isWithin(turned, limits);

  const reportFirst = useEffectEvent(() =>
    onConfirm?.(date && written(date), reportOf(dataContext, isValid)),
  );
  useEffect(() => reportFirst(), []);

  function open() {
    Keyboard.dismiss();
    // A year inside the limit, each day and month may be turned to before the year.
    const first = maximumDate ? dayjs(maximumDate).subtract(1, 'year').toDate() : new Date();
    setTurned(date ? nearestWithin(date, wheelLimits) : nearestWithin(first, limits));
    setIsOpen(true);
  }

  function confirm() {
    if (isRefused) return;
    setIsOpen(false);
    onConfirm?.(written(turned), reportOf(dataContext, true));
  }

  const text = date && dateFormat(date, formatDate);
  return (
    <>
      <PressableArea
        ref={ref}
        accessibilityLabel={[label || titleOpen, text].filter(Boolean).join(': ')}
        aria-describedby={errorId}
        onPress={open}
        style={[fieldStyles.box, styles.field, validityBorder(typeInput, looksValid), inputStyle]}
      >
        {text ? (
          <AppText style={[fieldStyles.value, styleTxtDate]}>{text}</AppText>
        ) : (
          <AppText numberOfLines={1} style={[fieldStyles.placeholder, placeholderStyle]}>
            {titleOpen}
            {required && <RequiredStar />}
          </AppText>
        )}
      </PressableArea>
      <FieldErrorMessage
        id={errorId}
        error={error}
        look={typeInput}
        hint={required && !text && translate('label_required')}
      />
      <Modal
        name={label || titleOpen}
        isOpen={isOpen}
        position="bottom"
        pressOutSideClose
        onRequestClose={() => setIsOpen(false)}
      >
        {/* Takes the taps beside the wheels, which would close the panel otherwise. */}
        <Pressable
          accessible={false}
          tabIndex={-1}
          style={[styles.panel, { paddingBottom: Dimensions.paddingMedium + bottom }]}
        >
          <DialogTitle style={styles.title}>{label || titleOpen}</DialogTitle>
          {isRefused && (
            <AppText accessibilityRole="alert" style={styles.message}>
              {dateInvalidError}
            </AppText>
          )}
          <WheelPicker
            wheels={dateWheels(turned, wheelLimits)}
            onTurn={(wheel, value) => setTurned(turnDate(turned, wheel, value, wheelLimits))}
          />
          <Button
            title={titleConfirm}
            disabled={isRefused}
            onPress={confirm}
            styleContainer={styles.button}
          />
        </Pressable>
      </Modal>
    </>
  );
}

const styles = StyleSheet.create({
  field: { justifyContent: 'center', width: '100%' },
  panel: {
    width: screen.width,
    padding: Dimensions.paddingMedium,
    rowGap: Dimensions.paddingMedium,
    borderTopLeftRadius: Dimensions.borderRadius,
    borderTopRightRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
    cursor: 'auto',
  },
  title: { textAlign: 'center' },
  message: { textAlign: 'center', color: Colors.dangerous },
  button: { alignSelf: 'center' },
});
