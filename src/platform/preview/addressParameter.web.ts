/** What can be asked of the preview in its address, as in `?os=ios&refused=photos`. */
interface Parameters {
  /** "ios" for an iPhone. */
  os: string;
  /** The link that starts the app, or that of the notification which does. */
  link: string;
  push: string;
  /** What the user does not let the app use: "photos,camera". */
  refused: string;
  /** Animations end at once; it needs no value. */
  'reduced-motion': string;
  /** Where the phone points, in degrees. */
  heading: string;
  /** Another sandbox on this machine: "http://127.0.0.1:4100". */
  server: string;
  /** "widgets" for all that the screens are built from, and the one of them to open. */
  page: string;
  widget: string;
  /** Of the map among them. */
  at: string;
  zoom: string;
}

/** Null when the address does not have it. */
export function addressParameter(name: keyof Parameters): string | null {
  return new URLSearchParams(window.location.search).get(name);
}
