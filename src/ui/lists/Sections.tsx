import type { LegendListRef } from '@legendapp/list/react-native';
import { SectionList } from '@legendapp/list/section-list';
import type { SectionListRef } from '@legendapp/list/section-list';
import { useCallback, useImperativeHandle, useMemo, useRef } from 'react';
import type { ReactElement, Ref, RefObject } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ListHandle } from '../../core/ListHandle';
import { makeHandle, wrapInView } from './List';
import { phoneScrolling } from './ScrollEventPolyfill';
import { useStatusBarTap } from './ScrollView';

export interface Section<T> {
  id: string;
  data: readonly T[];
}

export interface SectionsProps<T, S extends Section<T>> {
  sections: readonly S[];
  id: (item: T) => string;
  row: (item: T, section: S) => ReactElement | null;
  sectionHeader: (section: S) => ReactElement | null;
  /** Keeps the header of the current section at the top. */
  sticky?: boolean;
  header?: ReactElement | null | undefined;
  footer?: ReactElement | null | undefined;
  handle?: Ref<ListHandle>;
  style?: StyleProp<ViewStyle>;
}

/** A list of sections with headers. */
export function Sections<T, S extends Section<T>>(props: SectionsProps<T, S>) {
  const { sections, id, row, sectionHeader, sticky = false, header, footer, handle, style } = props;
  const list = useRef<SectionListRef>(null);
  const offset = useCallback(() => list.current?.getState().scroll ?? 0, []);
  useImperativeHandle(
    handle,
    () => makeHandle(list as unknown as RefObject<LegendListRef | null>, offset),
    [offset],
  );
  const keyed = useMemo(
    () => sections.map(section => ({ key: section.id, data: section.data, section })),
    [sections],
  );

  return (
    <SectionList
      ref={list}
      style={[{ flex: 1 }, style]}
      sections={keyed}
      keyExtractor={id}
      renderItem={info => row(info.item, info.section.section)}
      extraData={row}
      renderSectionHeader={info => sectionHeader(info.section.section)}
      stickySectionHeadersEnabled={sticky}
      recycleItems={false}
      drawDistance={400}
      ListHeaderComponent={wrapInView(header)}
      ListFooterComponent={wrapInView(footer)}
      {...phoneScrolling}
      {...useStatusBarTap()}
    />
  );
}
