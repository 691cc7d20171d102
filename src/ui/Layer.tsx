import { createContext, use, useDeferredValue } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ViewProps } from 'react-native';

const CoveredContext = createContext(false);

/** Whether another view completely covers the surrounding layer or page. */
export const useIsCovered = () => use(CoveredContext);

interface CoveredProviderProps {
  isCovered: boolean;
  children: ReactNode;
}

/** Provides `useIsCovered` to its children. They learn of a change only after the covering view has been rendered. */
export function CoveredProvider({ isCovered, children }: CoveredProviderProps) {
  const isAnyCovered = useIsCovered() || isCovered;
  return <CoveredContext value={useDeferredValue(isAnyCovered)}>{children}</CoveredContext>;
}

/**
 * One of several stacked views of which only one is visible. `collapsable={false}` keeps
 * its native view. Otherwise a phone would have that view only while the layer is hidden,
 * and each change would detach and reattach all native children, such as a map.
 */
export function Layer({ isCovered, ...view }: ViewProps & { isCovered: boolean }) {
  return (
    <CoveredProvider isCovered={isCovered}>
      <View {...view} aria-hidden={isCovered} collapsable={false} />
    </CoveredProvider>
  );
}
