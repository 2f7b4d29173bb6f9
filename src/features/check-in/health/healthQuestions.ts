import type { HealthQuestion } from '@/core/airline/parameters';
import { getParam } from '@/core/facade';
import { filterInfantPass } from '@/state/service/choices';

/** Question id → id of the option that was chosen for it. */
export type HealthAnswers = Readonly<Record<HealthQuestion['id'], string>>;

/** The airline's questions about health; nothing while it doesn't ask any. */
export function healthQuestions(): readonly HealthQuestion[] | undefined {
  const questionnaire = getParam('feature_health_check_questionnaire');
  return questionnaire?.enabled === true ? questionnaire.questions : undefined;
}

/** The passengers who still have to answer: infants are never asked, nor are those who have passed already. */
export const passengersToAsk = <Passenger extends { key: string; passengerKey: string }>(
  passengers: readonly Passenger[],
  passed: readonly string[],
) => filterInfantPass(passengers).filter(({ passengerKey }) => !passed.includes(passengerKey));

/** Whether a question needs an answer. A plain statement has nothing to choose from, and is only read. */
export const mustBeAnswered = ({ required, type, options }: HealthQuestion) =>
  required === true && type === 'single-choice' && Boolean(options?.length);

/** Finds missing and wrong answers. Wrong ones are only told once every required question has an answer. */
export function judge(questions: readonly HealthQuestion[], answers: HealthAnswers) {
  const unanswered = questions.filter((question) => mustBeAnswered(question) && !(question.id in answers));
  const wrong = questions.filter(({ id, answerId }) => id in answers && answers[id] !== answerId);
  return { unanswered, wrong: unanswered.length ? [] : wrong };
}
