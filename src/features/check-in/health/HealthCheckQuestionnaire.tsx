import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { HealthQuestion } from '@/core/airline/parameters';
import { safeOpenUrl } from '@/core/navigation/links';
import { createFullName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { set_health_check_question_answered_pax_id } from '@/state/checkIn/actions';
import type { CheckInPassenger } from '@/state/checkIn/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { Button } from '@/ui/buttons/Button';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { RadioButtonFrom } from '@/ui/fields/RadioButtonFrom';
import { InlineAlert } from '@/ui/InlineAlert';
import { DialogTitle } from '@/ui/sheets/DialogTitle';
import { Modal } from '@/ui/sheets/Modal';
import { AppText } from '@/ui/text/AppText';
import {
  type HealthAnswers,
  healthQuestions,
  judge,
  mustBeAnswered,
  passengersToAsk,
} from './healthQuestions';

interface Props {
  isOpen: boolean;
  passengers: readonly CheckInPassenger[];
  /** Everybody has answered as the airline wants it. */
  onPassed: () => void;
  onCancel: () => void;
}

/** Asks everybody who checks in about their health, one after the other. */
export function HealthCheckQuestionnaire({ isOpen, passengers, onPassed, onCancel }: Props) {
  const { getState, dispatch } = useAppStore();
  const passed = useAppSelector(({ checkIn }) => checkIn.healthCheckQuestionAnsweredPaxIds);
  const [current] = passengersToAsk(passengers, passed);

  function pass({ passengerKey }: CheckInPassenger) {
    dispatch(set_health_check_question_answered_pax_id([...passed, passengerKey]));
    const left = passengersToAsk(passengers, getState().checkIn.healthCheckQuestionAnsweredPaxIds);
    if (!left.length) onPassed();
  }

  return (
    <Modal name={translate('health_check_questionnaire')} isOpen={isOpen} position="center">
      {current && (
        <Questions
          key={current.passengerKey}
          passenger={current}
          questions={healthQuestions() ?? []}
          onPassed={() => pass(current)}
          onCancel={onCancel}
        />
      )}
    </Modal>
  );
}

interface QuestionsProps extends Pick<Props, 'onPassed' | 'onCancel'> {
  passenger: CheckInPassenger;
  questions: readonly HealthQuestion[];
}

const NO_ANSWERS: HealthAnswers = {};

function Questions({ passenger, questions, onPassed, onCancel }: QuestionsProps) {
  const [answers, setAnswers] = useKeptState(`health ${passenger.passengerKey}`, () => NO_ANSWERS);
  const [unanswered, setUnanswered] = useState<readonly HealthQuestion[]>([]);
  const [wrong, setWrong] = useState<readonly HealthQuestion[]>([]);

  function submit() {
    const verdict = judge(questions, answers);
    setUnanswered(verdict.unanswered);
    setWrong(verdict.wrong);
    if (!verdict.unanswered.length && !verdict.wrong.length) onPassed();
  }

  function retry() {
    setAnswers(NO_ANSWERS);
    setWrong([]);
  }

  const name = createFullName(passenger.name, passenger.middleName, passenger.surName);
  if (wrong.length) return <WrongAnswers {...{ name, wrong, answers, onCancel }} onRetry={retry} />;
  return (
    <Panel
      title={`${name} - ${translate('health_check_questionnaire')}`}
      note="health_check_questionnaire_sub_header"
      action="read"
      onAction={submit}
      onCancel={onCancel}
    >
      {questions.map((question) => (
        <View key={question.id}>
          <AppText style={styles.question}>
            {translate(question.content)}
            {mustBeAnswered(question) && <AppText style={styles.error}> *</AppText>}
          </AppText>
          <Options
            question={question}
            chosen={answers[question.id]}
            onChoose={(option) => setAnswers({ ...answers, [question.id]: option })}
          />
          {unanswered.includes(question) && !(question.id in answers) && (
            <AppText accessibilityRole="alert" style={styles.error}>
              {translate('answer_required')}
            </AppText>
          )}
        </View>
      ))}
      <InlineAlert
        type="warning"
        text={translate('health_check_questionnaire_disclaimer')}
        fontSize={Dimensions.textSmall}
        marginHorizontal={0}
      />
    </Panel>
  );
}

interface OptionsProps {
  question: HealthQuestion;
  chosen?: string;
  onChoose?: (option: string) => void;
}

/** The answers to choose from, which only questions of the type "single-choice" have. */
function Options({ question: { type, options, content: label }, chosen, onChoose }: OptionsProps) {
  if (type !== 'single-choice' || !options) return null;
  const entries = options.map(({ id, content }) => ({ id, label: translate(content) }));
  return (
    <RadioButtonFrom
      label={translate(label)}
      type="vertical"
      data={entries}
      initSelect={entries.findIndex(({ id }) => id === chosen)}
      disabled={!onChoose}
      onPress={({ id }) => onChoose?.(id)}
      styleLabel={styles.option}
    />
  );
}

interface WrongProps extends Pick<Props, 'onCancel'> {
  /** The name of the passenger who has answered. */
  name: string;
  wrong: readonly HealthQuestion[];
  answers: HealthAnswers;
  onRetry: () => void;
}

function WrongAnswers({ name, wrong, answers, onRetry, onCancel }: WrongProps) {
  const phone = translate('health_check_questionnaire_phone_number');
  return (
    <Panel
      title={`${name} - ${translate('health_check_questionnaire_incorrect')}`}
      note="health_check_questionnaire_incorrect_sub_header"
      action="retry"
      onAction={onRetry}
      onCancel={onCancel}
    >
      {wrong.map((question) => (
        <View key={question.id}>
          <AppText style={[styles.question, styles.error]}>{translate(question.content)}</AppText>
          <Options question={question} chosen={answers[question.id]} />
        </View>
      ))}
      <PressableArea
        accessibilityRole="link"
        onPress={() => void safeOpenUrl(`tel:${phone}`)}
        style={styles.phone}
      >
        <AppText style={styles.call}>{translate('call')}</AppText>
        <AppText style={styles.call}>{phone}</AppText>
      </PressableArea>
    </Panel>
  );
}

interface PanelProps extends Pick<Props, 'onCancel'> {
  title: string;
  /** Translation keys of the text below the title (`note`) and on the main button (`action`). */
  note: string;
  action: string;
  onAction: () => void;
  children: React.ReactNode;
}

const Panel = ({ title, note, action, onAction, onCancel, children }: PanelProps) => (
  <View style={styles.panel}>
    <ScrollView contentContainerStyle={styles.content}>
      <DialogTitle key={title}>{title}</DialogTitle>
      <AppText>{translate(note)}</AppText>
      {children}
    </ScrollView>
    <View style={styles.buttons}>
      <Button
        title={translate('cancel')}
        onPress={onCancel}
        styleContainer={[styles.button, styles.second]}
      />
      <Button title={translate(action)} onPress={onAction} styleContainer={styles.button} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  panel: {
    width: percentOfWidth(92),
    maxHeight: percentOfHeight(90),
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
  },
  content: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingMedium },
  question: { fontFamily: Fonts.KoHo_SemiBold },
  option: { fontSize: Dimensions.textNormal },
  error: { color: Colors.dangerous },
  phone: { alignItems: 'center', justifyContent: 'center', minHeight: 44 },
  call: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_Bold },
  buttons: {
    flexDirection: 'row',
    gap: Dimensions.paddingDefault,
    padding: Dimensions.paddingMedium,
    paddingTop: Dimensions.paddingDefault,
  },
  button: { flex: 1 },
  second: { backgroundColor: Colors.whiteColor },
});
