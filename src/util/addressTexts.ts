const spaceNameLast = new Set(['korea', 'japan', 'china']);

/** An address with its building, in the order that the country is used to. */
export function formatAddressWithSpaceName(
  countryNid: string,
  addressText: string,
  spaceName: string,
): string {
  if (!spaceName) return addressText;
  return spaceNameLast.has(countryNid)
    ? `${addressText} ${spaceName}`
    : `${spaceName}, ${addressText}`;
}
