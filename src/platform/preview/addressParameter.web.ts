/** The parameters in the preview's address, as in `?os=ios&refused=photos`. */
interface Parameters {
  /** "ios" for an iPhone. */
  os: string;
  /** The link, or the link of the notification, that starts the app. */
  link: string;
  push: string;
  /** The permissions that the user has refused: "photos,camera". */
  refused: string;
  /** Ends animations immediately; it needs no value. */
  'reduced-motion': string;
  /** The compass heading of the phone (degrees). */
  heading: string;
  /** Another sandbox on this machine: "http://127.0.0.1:4100". */
  server: string;
  /** "widgets" lists the components that the pages are built from; `widget` is the one to open. */
  page: string;
  widget: string;
  /** The camera position of the map among them. */
  at: string;
  zoom: string;
}

/** The value of a parameter; null if the address does not have it. */
export function addressParameter(name: keyof Parameters): string | null {
  return new URLSearchParams(window.location.search).get(name);
}
