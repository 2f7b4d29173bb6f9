import { refusalOf } from '@/core/backends/failures';
import { tell } from '@/core/facade';
import { ToastError } from '@/core/messages';
import { NavigationService } from '@/core/navigation/navigation';
import { coveredUntilLeft } from '@/core/overlay';
import { givenKey, givenText, listOf, partial } from '@/core/shapes';
import { translate } from '@/core/texts/translation';
import { callForAnswer, getPatiently, path } from '@/state/http';

const ruledFareClass = partial({ fareRules: partial({ fareRuleType: partial({ key: givenKey }) }) });

const fareRuleType = partial({ fareTerms: listOf(partial({ termsHtml: givenText })) });

async function fetchRules(fareClassKey: string): Promise<string> {
  const fareClass = await callForAnswer({
    velaApi: getPatiently(path`/RESTv1/fareClasses/${fareClassKey}`),
    read: ruledFareClass,
  });
  const key = fareClass?.fareRules?.fareRuleType?.key;
  if (!key) return translate('fare_terms_none');
  const rules = await callForAnswer({
    velaApi: getPatiently(path`/RESTv1/fareRuleTypes/${key}`),
    read: fareRuleType,
  });
  return rules?.fareTerms?.[0]?.termsHtml || translate('fare_terms_none');
}

const hasMessagesOfItsOwn = (error: unknown) => Boolean(refusalOf(error)?.body.listMessage);

/** Shows what a fare allows: changes, refunds, no-shows. */
export async function showFareRules(fareClassKey: string): Promise<void> {
  try {
    const content = await coveredUntilLeft(NavigationService.onceLeft, () => fetchRules(fareClassKey));
    if (!content) return;
    tell(content, { hideIcon: true, isHTML: true, title: translate('fare_terms') });
  } catch (error) {
    if (!hasMessagesOfItsOwn(error)) ToastError(error);
  }
}
