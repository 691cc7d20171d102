import { ErrorViewHome } from '../ui/ErrorViewHome';
import { Spinner } from '../ui/LoadingOrError';
import type { ErrorType } from '../util/errorTexts';
import { KeyboardScrollView } from './KeyboardScrollView';

interface Props {
  /** The type of the error if the request has failed. */
  failure: ErrorType | null;
  retry: () => void;
}

/** Shown until there are suggestions. It scrolls, as the keyboard may hide the retry button. */
export const SuggestionsPlaceholder = ({ failure, retry }: Props) => (
  <KeyboardScrollView>
    {failure === null ? <Spinner /> : <ErrorViewHome errorType={failure} retry={retry} />}
  </KeyboardScrollView>
);
