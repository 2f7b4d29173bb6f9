import {
  type FareFamily,
  fareClassKey,
  findFamilyByFareClass,
  nonCombinableFamilies,
} from '../flights/fareFamilies';
import { data, type Router, type SandboxRequest, whole } from '../http';
import { known } from '../refusal';
import { termsOf } from '../texts/fareTerms';
import { inLanguage } from '../texts/text';

/** What a fare allows: its terms, and which fares it can be joined with. */
export function registerFareRoutes(router: Router): void {
  router.get('/RESTv1/fareClasses/:key', ({ params }) => {
    const { code, identifier } = known(
      findFamilyByFareClass(params.key ?? ''),
      'There is no such fare class.',
    );
    // Every family has terms of its own, so these go by the same key.
    return whole({
      key: params.key,
      code,
      description: identifier,
      fareRules: { fareRuleType: { key: params.key } },
    });
  });

  router.get('/RESTv1/fareRuleTypes/:key', ({ params, language }) => {
    const family = known(findFamilyByFareClass(params.key ?? ''), 'There are no such fare rules.');
    const termsHtml = inLanguage(termsOf(family), language);
    return whole({ key: params.key, fareTerms: [{ termsHtml }] });
  });

  const nonCombinable = ({ params }: SandboxRequest) => {
    const family = findFamilyByFareClass(params.key ?? '');
    return data(family ? nonCombinableFamilies(family).map(fareClassRecord) : []);
  };
  router.get('/mobile/fareClasses/:key/nonCombinableFareClasses', nonCombinable);
  router.get('/api/travelOption/getNonCombinableFareClasses/:key', nonCombinable);
}

function fareClassRecord(family: FareFamily) {
  return { fareClass: { key: fareClassKey(family), code: family.code } };
}
