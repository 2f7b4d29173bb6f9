import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { FormDefinition } from '@/core/records/form';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { useGuardedForm } from '@/features/account/useGuardedForm';
import { DefinedForm, type FormHandle } from '@/forms/DefinedForm';
import { keptEntries } from '@/state/resume';
import { ActionBar } from '@/ui/ActionBar';
import { Background } from '@/ui/Background';
import { Card } from '@/ui/Card';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { AppText } from '@/ui/text/AppText';

interface Props {
  definition: FormDefinition | undefined;
  initialValues?: object;
  /** What the form is for, in a sentence. */
  intro?: string;
  /** For a form that asks for a lot, and for no password: no press on "back" loses it, nor a search for one's passport. */
  isGuarded?: boolean;
  /** "Confirm" when empty. */
  button?: string;
  /** Whether all is done that has to be done first, beyond the form. */
  isReady?: boolean;
  onSubmit: (values: Record<string, unknown>) => unknown;
  /** Below the form. */
  children?: ReactNode;
}

/** A page with one form and one button, which can be pressed once everything is right. */
export function FormPage({
  definition,
  initialValues,
  intro,
  isGuarded = false,
  button,
  isReady = true,
  onSubmit,
  children,
}: Props) {
  const form = useRef<FormHandle>(null);
  const [isValid, setValid] = useState(false);
  const before = useGuardedForm(form, isGuarded);

  async function submit() {
    const verdict = await form.current?.submit();
    if (verdict?.isValid && isReady) await onSubmit(verdict.values);
  }

  return (
    <Background backgroundColor={Colors.defaultBackground}>
      <ScrollView {...roomForKeyboard} style={styles.area} contentContainerStyle={styles.page}>
        {!!intro && <AppText>{intro}</AppText>}
        <Card style={styles.card} {...(isGuarded && keptEntries)}>
          <DefinedForm
            ref={form}
            definition={definition}
            initialValues={before ?? initialValues}
            onValidityChange={setValid}
            onSubmit={() => void submit()}
          />
        </Card>
        {children}
      </ScrollView>
      <ActionBar
        title={button ?? translate('confirm')}
        disabled={!isValid || !isReady}
        onPress={() => void submit()}
      />
    </Background>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  page: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  card: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
});
