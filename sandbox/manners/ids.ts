import { everywhere, isRecord } from './members';

/** Members by which places and messages are known. Articles and pages are named by parameters, too, so they keep their ids. */
const numbered = ['tripType', 'localizedInfo'];

const first = 880_001;
/** The ids that have got a number, in the order in which they did. */
const ids: string[] = [];

function numberOf(id: string): number {
  if (!ids.includes(id)) ids.push(id);
  return first + ids.indexOf(id);
}

const idOf = (number: number) => ids[number - first];

export const withNumericIds = (answer: unknown): unknown =>
  everywhere(answer, (record) =>
    isRecord(record) && typeof record.id === 'string' && numbered.some((name) => name in record)
      ? { ...record, id: numberOf(record.id) }
      : record,
  );

/** Puts the ids back in place of their numbers. In a body only real numbers count: numbers have to come back as numbers. */
export const withFirstIds = <Request extends { path: string; body: unknown }>(request: Request): Request => ({
  ...request,
  path: request.path.replace(/(?<=\/)\d+/g, (number) => idOf(Number(number)) ?? number),
  body: everywhere(request.body, (value, name) =>
    name === 'id' && typeof value === 'number' ? (idOf(value) ?? value) : value,
  ),
});
