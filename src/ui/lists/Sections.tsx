/*
 * Adapts sections of records to the list library's section list and offers the parent the same
 * kind of handle as other lists.
 */
import type { LegendListRef } from '@legendapp/list/react-native';
import { SectionList } from '@legendapp/list/section-list';
import type { SectionListRef } from '@legendapp/list/section-list';
import { useCallback, useImperativeHandle, useMemo, useRef } from 'react';
import type { ReactElement, Ref, RefObject } from 'react';
import type { ListHandle } from '../../core/ListHandle';
import { makeHandle } from './List';
import { phoneScrolling } from './ScrollEventPolyfill';
import { useStatusBarTap } from './ScrollView';

export interface Section<T> {
  id: string;
  data: readonly T[];
}

interface SectionsProps<T, S extends Section<T>> {
  sections: readonly S[];
  id: (item: T) => string;
  row: (item: T) => ReactElement | null;
  sectionHeader: (section: S) => ReactElement | null;
  handle?: Ref<ListHandle>;
}

/** A list of sections with headers. */
export function Sections<T, S extends Section<T>>(props: SectionsProps<T, S>) {
  const { sections, id, row, sectionHeader, handle } = props;
  const list = useRef<SectionListRef>(null);
  // Reads the ref only when called, so one function serves for the life of the component and gives
  // 0 while no list is mounted.
  const offset = useCallback(() => list.current?.getState().scroll ?? 0, []);
  useImperativeHandle(
    handle,
    () => makeHandle(list as unknown as RefObject<LegendListRef | null>, offset),
    [offset],
  );
  // The list wants a `key` and `data` for each section. The original goes along as `section`,
  // because the header needs all its fields.
  const keyed = useMemo(
    () => sections.map(section => ({ key: section.id, data: section.data, section })),
    [sections],
  );

  // `row` is also the `extraData`, so that a new function redraws rows whose items are unchanged.
  // Callers should therefore keep it stable between renders.
  return (
    <SectionList
      ref={list}
      style={{ flex: 1 }}
      sections={keyed}
      keyExtractor={id}
      renderItem={info => row(info.item)}
      extraData={row}
      renderSectionHeader={info => sectionHeader(info.section.section)}
      stickySectionHeadersEnabled={false}
      recycleItems={false}
      drawDistance={400}
      {...phoneScrolling}
      {...useStatusBarTap()}
    />
  );
}
