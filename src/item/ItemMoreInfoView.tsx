/*
 * Draws the part of an item page that needs the full `subject`. `WhenLoaded` wraps the content and
 * follows the page, while the inner check on `item` keeps the photos and opinions from rendering
 * without data. The link for corrections is placed inside the opinions and calls
 * `page.showMoreOptions`.
 */
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { CorrectionsLink } from '../subject/CorrectionsLink';
import { Divider, InfoBlock } from '../subject/InfoBlock';
import { Opinions } from '../subject/Opinions';
import { PhotoTiles } from '../subject/PhotoTiles';
import { WhenLoaded } from '../subject/WhenLoaded';
import type { ItemPageRecord } from '../util/records';
import type { ItemPageNode } from './makeItemPage';

/** The photos and ratings of an item. */
export function ItemMoreInfoView({ page }: { page: ItemPageNode }) {
  const item = useNode(page, ({ subject }) => subject);
  return (
    <WhenLoaded page={page}>
      {item && (
        <>
          <Photos item={item} />
          <Opinions
            page={page}
            subject={item}
            control={<CorrectionsLink onPress={page.showMoreOptions} />}
          />
        </>
      )}
    </WhenLoaded>
  );
}

function Photos({ item: { eid, headerPhotos, photosCount } }: { item: ItemPageRecord }) {
  // The row needs two tiles, so with no photo or a single one the whole block is left out, its
  // divider included. Further header photos add no tiles; `photosCount` gives the total.
  const [first, second] = headerPhotos;
  if (!first || !second) return null;
  const onPress = () => nodeIndex.routes.showItemPhotos(eid);
  return (
    <>
      <InfoBlock title="사진" count={`${photosCount}장`}>
        <PhotoTiles
          rows={[
            [
              { uri: first.uri, isWide: true, onPress },
              { uri: second.uri, isLast: true, onPress },
            ],
          ]}
        />
      </InfoBlock>
      <Divider />
    </>
  );
}
