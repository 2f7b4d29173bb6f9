import { useNavigation, useRoute } from '@react-navigation/native';
import type { ModalRequest } from '@/core/dialog';
import { showModal } from '@/core/facade';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';

/**
 * Asks questions before a page closes. A page that lies below others, or in another tab, comes into view first: nobody can answer
 * for a page that they don't see. Once it isn't in view any more the question is over.
 */
export function useQuestionOverPage(): (question: ModalRequest) => void {
  const navigation = useNavigation<AnyNavigation>();
  const { name } = useRoute();
  return ({ holds = () => true, ...question }) => {
    NavigationService.open(name, undefined, navigation);
    showModal({ ...question, holds: () => navigation.isFocused() && holds() });
  };
}
