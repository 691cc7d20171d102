import { server } from '../core/testing';
import { map } from '../core/mapNode';
import { timeline } from './timelineNode';

test('far from every large zone, the first feed shows the posts of everybody', async () => {
  map.setState({ centerCoordinate: { latitude: 33.9, longitude: 125.1 } });
  const eventBanners = [{ eid: 'b1' }];
  const nearbyLargeZones = [{ eid: 'z1', name: '목포' }];

  timeline.loadAllPosts();
  await server.take('largeZone').answer({
    timeline: { eventBanners },
    map: { cell: { nearbyLargeZones, largeZone: null } },
  });
  await server.take('home').answer({ home: { posts: [{ eid: 'po1' }] } });

  expect(timeline.state).toMatchObject({
    allPostsLoadingStatus: 'LOADED',
    allPostsType: 'all',
    allPostsZone: null,
    allPosts: [{ eid: 'po1' }],
    eventBanners,
    nearbyLargeZones,
  });
});
