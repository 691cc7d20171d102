import { ErrorViewHome } from '../ui/ErrorViewHome';
import { Spinner } from '../ui/LoadingOrError';
import type { ErrorType } from '../util/errorTexts';
import { KeyboardScrollView } from './KeyboardScrollView';

interface Props {
  /** The type of the error when they have failed to come. */
  failure: ErrorType | null;
  retry: () => void;
}

/** Stands in place of suggestions before there are any. On a small phone the keyboard hides the retry. */
export const SuggestionsPlaceholder = ({ failure, retry }: Props) => (
  <KeyboardScrollView>
    {failure === null ? <Spinner /> : <ErrorViewHome errorType={failure} retry={retry} />}
  </KeyboardScrollView>
);
