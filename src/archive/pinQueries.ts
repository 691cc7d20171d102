import { apiClient } from '../core/apiClient';

// The server deletes many pins in the background. True means that it has accepted the request.

export async function countClosedPins(): Promise<number> {
  const { me } = await apiClient.query(['me {permanentlyClosedPinsCount}']);
  return me.permanentlyClosedPinsCount;
}

export async function deletePinsOfClosedPlaces(): Promise<boolean> {
  const { me } = await apiClient.query(['me {deletePermanentlyClosedPins}']);
  return me.deletePermanentlyClosedPins;
}

export async function deleteOldestPins(count: number): Promise<boolean> {
  const { me } = await apiClient.query(['me {deleteOldPins(count: ?)}', count]);
  return me.deleteOldPins;
}
