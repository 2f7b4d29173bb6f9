import { type ComponentProps, useEffect, useState } from 'react';
import { useOnceSeen } from '@/core/useWhileSeen';
import { ContentPage } from '@/frame/pages/ContentPage';
import { MainPage } from '@/frame/pages/MainPage';
import { getProfile } from '@/state/auth/actions';
import { selectHasProfile } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { LONGEST_SILENCE_MS } from '@/state/http';
import { useLoading } from '@/state/useLoading';
import { ActivityIndicator } from '@/ui/ActivityIndicator';

type Props = ComponentProps<typeof MainPage>;

/** The modules whose lists come late. */
const late = ['ModuleAccountPreferences', 'LinkAurelAccount'];

/** How the traveller signs in, and the ways out. Each part comes once it is known how much stands above it. */
export function MyAccountPage(props: Props) {
  const [unsettled, setUnsettled] = useState<readonly string[]>(late);
  const [moduleProps] = useState(() =>
    Object.fromEntries(
      late.map((code) => {
        const onSettled = () => setUnsettled((codes) => codes.filter((other) => other !== code));
        return [code, { onSettled }];
      }),
    ),
  );
  const hasProfile = useAppSelector(selectHasProfile);
  const { load, hasFailed } = useLoading();
  useOnceSeen(() => {
    if (!hasProfile) void load(getProfile());
  });
  // A part that fails while it is drawn never says that it is there, and a silent profile is asked for again and again.
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), LONGEST_SILENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  // The profile says whether there is a card of the club.
  const isKnown = hasProfile || hasFailed || isLate;
  return (
    <MainPage
      {...props}
      moduleProps={moduleProps}
      unsettled={isLate ? undefined : isKnown ? unsettled : ['ModuleLoyaltyCard', ...unsettled]}
    >
      {!isKnown && <ActivityIndicator backgroundColor="transparent" />}
    </MainPage>
  );
}

export const PersonalInformationPage = MainPage;

/** The list of trips scrolls by itself, so its page doesn't. */
export const FlightHistoryPage = (props: Props) => <ContentPage {...props} fillsScreen />;
