import { createContext, use, useDeferredValue } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ViewProps } from 'react-native';

const CoveredContext = createContext(false);

/** Whether something lies over all that is drawn here. */
export const useIsCovered = () => use(CoveredContext);

interface CoveredProviderProps {
  isCovered: boolean;
  children: ReactNode;
}

/** Tells its content that something lies over it, once that has been drawn. */
export function CoveredProvider({ isCovered, children }: CoveredProviderProps) {
  const isAnyCovered = useIsCovered() || isCovered;
  return <CoveredContext value={useDeferredValue(isAnyCovered)}>{children}</CoveredContext>;
}

/**
 * One of several views of which only one shows. Unless it is kept from collapsing, a phone has a native view for it
 * only while it is hidden: with each change all that lies in it, such as a map, would be taken out and put back.
 */
export function Layer({ isCovered, ...view }: ViewProps & { isCovered: boolean }) {
  return (
    <CoveredProvider isCovered={isCovered}>
      <View {...view} aria-hidden={isCovered} collapsable={false} />
    </CoveredProvider>
  );
}
