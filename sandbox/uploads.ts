/*
 * Takes the multipart forms that are posted to four paths and turns them into changes of the
 * in-memory world. `handleUpload` parses the raw body and picks a handler by path. A handler makes
 * its checks first and answers a failed one with an error code, before it stores any picture or
 * changes a record. Afterwards it stores the pictures, changes the world and, except at sign-up,
 * reads the record back through a GraphQL query. That order matters, because the query shows the
 * state that the change has left.
 */
import { POST_PAGE_FIELDS, USER_PAGE_FIELDS } from '../src/util/fieldSets';
import type { Rating } from '../src/util/records';
import type { Context } from './context';
import type { StoredPhoto, StoredPost } from './data/posts';
import { setRating, type Subject } from './data/ratings';
import { createUser, type StoredUser } from './data/users';
import { executeQuery } from './graphql';
import { findByPhone, loginError } from './login';
import { dateText, nationalNumber } from './me';

/** The uploads: multipart forms for a new account, the profile, a new post and a changed post. */

/** React Native's own `FormData` type has no methods to read a form. */
type Form = { get: (name: string) => unknown; has: (name: string) => boolean };

/**
 * `errorCode` goes with "error". A successful sign-up returns the status alone, the profile adds
 * `user`, and the two post uploads add `post`.
 */
type UploadResult = { status: 'okay' | 'error'; errorCode?: string; post?: object; user?: object };

const uploadError = (errorCode: string): UploadResult => ({ status: 'error', errorCode });

/** Browsers send the line breaks of a form as CRLF. */
const textOf = (form: Form, name: string) =>
  ((form.get(name) ?? '') as string).replaceAll('\r\n', '\n');

/**
 * Returns null for a field that is missing, holds text or is an empty file, so callers can treat
 * all three as "no picture".
 */
async function storePicture({ world }: Context, file: unknown) {
  if (!(file instanceof Blob) || file.size === 0) return null;
  const body = Buffer.from(await file.arrayBuffer());
  // Loaded on first use, as it would slow down the start.
  const { default: sharp } = await import('sharp');
  // Reads the size before the picture is stored: data that sharp can't read rejects here and
  // leaves no entry in `uploadedPictures`.
  const { width, height } = await sharp(body).metadata();
  // The same path is the key in `uploadedPictures` and the value kept in the records, so both must
  // change together. It ends in ".jpg" whatever the format of the file.
  const path = `/pictures/upload/${world.newEid('photo')}.jpg`;
  world.uploadedPictures.set(path, body);
  return { path, width, height };
}

/** Runs a query, so that an upload returns its record in the same form as queries do. */
async function queryRecord(context: Context, query: string): Promise<Record<string, unknown>> {
  const result = await executeQuery(`query {${query}}`, context);
  // Rejects the whole upload instead of returning an error code. The change itself is already
  // stored by then, as callers query last.
  if ('error' in result) throw new Error(result.error.message);
  return result.data as Record<string, unknown>;
}

async function signUp(context: Context, form: Form): Promise<UploadResult> {
  const { world, confirmations, session } = context;
  const text = (name: string) => textOf(form, name);
  const phone = {
    countryCallingCode: text('country_calling_code'),
    mobileNumber: text('mobile_number'),
  };
  // Checked before the phone number and the login, so a wrong confirmation number is reported even
  // if the other two are wrong as well.
  if (!confirmations.isValid('signup', phone.mobileNumber, text('confirmation_number'))) {
    return uploadError('WRONG_CONFIRMATION_NUMBER');
  }
  if (findByPhone(world, phone) !== null) return uploadError('ALREADY_USER');
  const error = loginError(world, text('login'));
  if (error !== null) return uploadError(error);

  const user = createUser({
    eid: `u${world.users.size + 1}`,
    login: text('login'),
    name: text('name'),
    introduction: text('introduction'),
    countryCallingCode: phone.countryCallingCode,
    mobileNumber: nationalNumber(phone.mobileNumber),
    gender: text('gender') as StoredUser['gender'],
    birthDate: dateText(
      Number(text('birth_year')),
      Number(text('birth_month')),
      Number(text('birth_day')),
    ),
    profileImage: (await storePicture(context, form.get('profile_image')))?.path ?? null,
  });
  world.users.set(user.eid, user);
  // Uses the number as it was typed, like `isValid` above, and not the national form that the
  // account stores. It comes last, so a sign-up that was turned down, such as for its login, does
  // not use up the confirmation number.
  confirmations.markUsed('signup', phone.mobileNumber);
  // Signing up also logs in: the session now belongs to the new user.
  session.userEid = user.eid;
  session.sessionExpired = false;
  return { status: 'okay' };
}

async function updateProfile(context: Context, form: Form): Promise<UploadResult> {
  const { viewer } = context;
  if (viewer === null) return uploadError('unknown');
  const picture = await storePicture(context, form.get('user_profile_image'));
  // The five texts are replaced on each call, so the form has to carry the unchanged ones too. The
  // picture is different: without a new one, the old path stays.
  Object.assign(viewer, {
    name: textOf(form, 'user_name'),
    introduction: textOf(form, 'user_introduction'),
    area: textOf(form, 'user_area'),
    snsType: textOf(form, 'user_sns_type'),
    snsLogin: textOf(form, 'user_sns_login'),
    ...(picture === null ? {} : { profileImage: picture.path }),
  });
  const { user } = await queryRecord(
    context,
    `user(userEid: "${viewer.eid}") {${USER_PAGE_FIELDS}}`,
  );
  return { status: 'okay', user: user as object };
}

async function storePhotos(context: Context, form: Form, postEid: string): Promise<StoredPhoto[]> {
  const photos: StoredPhoto[] = [];
  // Stops at the first missing number: with `photo_1`, `photo_2` and `photo_4`, only the first two
  // are stored. A field that is there but holds an empty file is skipped without ending the loop.
  for (let number = 1; form.has(`photo_${number}`); number += 1) {
    // Stored one after the other, to keep their order in the post.
    // oxlint-disable-next-line no-await-in-loop
    const picture = await storePicture(context, form.get(`photo_${number}`));
    if (picture !== null) {
      photos.push({ ...picture, eid: context.world.newEid('ph'), kind: 'food', postEid });
    }
  }
  return photos;
}

/** The place or item that a post is about: null if it has none, undefined if it no longer exists. */
function subjectOf({ world }: Context, form: Form): Subject | null | undefined {
  const eid = textOf(form, 'place_or_item_eid');
  if (textOf(form, 'type') === 'none') return null;
  // Any type other than "none" and "place" is looked up among the items.
  return textOf(form, 'type') === 'place' ? world.places.get(eid) : world.items.get(eid);
}

const ratingOf = (form: Form): Rating => ({
  mode: 'star',
  rating: ['', 'not_rated'].includes(textOf(form, 'rating')) ? 0 : Number(textOf(form, 'rating')),
  ratingOld: null,
});

/** Makes the post's rating the viewer's rating of the subject; returns whether it is their first. */
function rateSubject({ world, viewer }: Context, subject: Subject | null, rating: Rating): boolean {
  // A rating of 0 means that no stars were given, so an existing rating of the subject stays as it
  // is.
  if (viewer === null || subject === null || rating.rating === 0) return false;
  // Has to be read before `setRating`; afterwards the subject would already count as rated.
  const isFirst = !world.ratings.of(viewer.eid).has(subject.eid);
  setRating(world, viewer.eid, subject, { ...rating, ratedAt: new Date() });
  return isFirst;
}

/**
 * Adds `newlyRated` to the place or the item, whichever the post has; the other one stays null.
 */
async function postResult(context: Context, { eid }: StoredPost, newlyRated: boolean) {
  const { timeline } = (await queryRecord(
    context,
    `timeline {post(postEid: "${eid}") {post {${POST_PAGE_FIELDS}}}}`,
  )) as { timeline: { post: { post: { place: object | null; item: object | null } } } };
  const { post } = timeline.post;
  return {
    status: 'okay' as const,
    post: {
      ...post,
      place: post.place && { ...post.place, newlyRated },
      item: post.item && { ...post.item, newlyRated },
    },
  };
}

/** The simulated refusal of this post, if one is set with `refusePost`. */
function nextRefusal({ trouble }: Context): UploadResult | null {
  const code = trouble.refusePost;
  // Reset as soon as it is read, so one setting refuses one upload. New and changed posts share
  // it.
  trouble.refusePost = '';
  return code === '' ? null : uploadError(code);
}

async function createPost(context: Context, form: Form): Promise<UploadResult> {
  const { world, viewer } = context;
  if (viewer === null) return uploadError('unknown');
  const refusal = nextRefusal(context);
  if (refusal) return refusal;
  const subject = subjectOf(context, form);
  // Checked before the photos are stored, so a post about a missing subject leaves no pictures
  // behind.
  if (subject === undefined) return uploadError('place_or_item_not_found');
  const eid = world.newEid('po');
  const rating = ratingOf(form);
  // `no` continues from the first post that `posts.by` returns, which therefore has to be the one
  // with the highest number: 41 there gives 42, and a user's first post gets 1.
  const post: StoredPost = {
    ...rating,
    eid,
    tid: `tid${eid}`,
    userEid: viewer.eid,
    no: (world.posts.by(viewer.eid)[0]?.no ?? 0) + 1,
    body: textOf(form, 'body'),
    photos: await storePhotos(context, form, eid),
    type: textOf(form, 'type') as StoredPost['type'],
    subjectEid: subject?.eid ?? null,
    likes: [],
    comments: [],
    createdAt: new Date(),
  };
  world.posts.add(post);
  // Arguments are evaluated first, so the rating is stored before `postResult` queries the post.
  return postResult(context, post, rateSubject(context, subject, rating));
}

async function updatePost(context: Context, form: Form): Promise<UploadResult> {
  const { world, viewer } = context;
  const post = world.posts.find(textOf(form, 'post_eid'));
  // Without a viewer, `viewer?.eid` is undefined and matches no author, so this also turns away
  // requests that are not logged in.
  if (post === null || post.userEid !== viewer?.eid) return uploadError('unknown');
  const refusal = nextRefusal(context);
  if (refusal) return refusal;
  const subject = subjectOf(context, form);
  if (subject === undefined) return uploadError('place_or_item_not_found');

  const deleted = JSON.parse(textOf(form, 'deleted_photo_eids')) as string[];
  const photos = await storePhotos(context, form, post.eid);
  // Kept photos stay in their order and new ones follow: a, b, c without b and with a new d gives
  // a, c, d.
  post.photos = [...post.photos.filter(({ eid }) => !deleted.includes(eid)), ...photos];
  post.body = textOf(form, 'body');
  post.type = textOf(form, 'type') as StoredPost['type'];
  const subjectEid = subject?.eid ?? null;
  // Has to be read before the rating is assigned below, which sets `mode` to "star" and would hide
  // that the rating was an old one.
  const keepsOldRating = post.mode === 'old' && textOf(form, 'rating') === '0';
  if (post.subjectEid !== subjectEid) world.posts.changeSubject(post, subjectEid);

  // "0" keeps an old rating in words: the app has no stars to send for it.
  if (keepsOldRating) return postResult(context, post, false);
  const rating = ratingOf(form);
  Object.assign(post, rating);
  // Only "not_rated" removes the viewer's rating of the subject; "0" keeps it.
  const removesRating = textOf(form, 'rating') === 'not_rated';
  if (removesRating && subject !== null) setRating(world, viewer.eid, subject, null);
  // After "not_rated" the rating is 0, so `rateSubject` does not put back what was just removed.
  return postResult(context, post, rateSubject(context, subject, rating));
}

const uploads: Record<string, (context: Context, form: Form) => Promise<UploadResult>> = {
  '/graphql/signup': signUp,
  '/graphql/update_user_profile': updateProfile,
  '/graphql/create_post': createPost,
  '/graphql/update_post': updatePost,
};

export const isUpload = (path: string): boolean => path in uploads;

export async function handleUpload(
  path: string,
  body: Buffer,
  context: Context,
): Promise<UploadResult> {
  // This header holds the boundary between the parts of the form, without which `formData()` can't
  // split the body.
  const headers = { 'Content-Type': String(context.headers['content-type']) };
  const form = (await new Response(new Uint8Array(body), {
    headers,
  }).formData()) as unknown as Form;
  return uploads[path]?.(context, form) ?? uploadError('unknown');
}
