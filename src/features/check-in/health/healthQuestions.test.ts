import { expect, test } from 'vitest';
import type { HealthQuestion } from '@/core/airline/parameters';
import { judge } from './healthQuestions';

test('a required question needs an answer, a plain statement none', () => {
  const statement: HealthQuestion = { id: '1', content: 'I feel well.', required: true };
  const question: HealthQuestion = {
    ...{ ...statement, id: '2', type: 'single-choice', answerId: 'no' },
    options: [{ id: 'no', content: 'No' }],
  };
  const all = [statement, { ...question, id: '3', options: [] }, question];
  expect(judge(all, {}).unanswered).toEqual([question]);
  expect(judge(all, { 2: 'no' })).toEqual({ unanswered: [], wrong: [] });
});
