import { POST_PAGE_FIELDS, USER_PAGE_FIELDS } from '../src/util/fieldSets';
import type { Rating } from '../src/util/records';
import type { Context } from './context';
import type { StoredPhoto, StoredPost } from './data/posts';
import { createUser, type StoredUser } from './data/users';
import { answerQuery } from './graphql';
import { findByPhone, loginError } from './login';
import { dateText, nationalNumber } from './me';
import { setRating, type Subject } from './subject';

/** Forms with photos: a new account, the profile, a new post, a changed post. */

/** React Native declares forms that can only be written. */
type Form = { get: (name: string) => unknown; has: (name: string) => boolean };

type UploadResult = { status: 'okay' | 'error'; errorCode?: string; post?: object; user?: object };

const refused = (errorCode: string): UploadResult => ({ status: 'error', errorCode });

/** Browsers send each line break of a form as two characters. */
const textOf = (form: Form, name: string) =>
  ((form.get(name) ?? '') as string).replaceAll('\r\n', '\n');

async function keepPicture({ world }: Context, file: unknown) {
  if (!(file instanceof Blob) || file.size === 0) return null;
  const body = Buffer.from(await file.arrayBuffer());
  const { default: sharp } = await import('sharp'); // only now: it would slow down the start
  const { width, height } = await sharp(body).metadata();
  const path = `/pictures/upload/${world.newEid('photo')}.jpg`;
  world.uploadedPictures.set(path, body);
  return { path, width, height };
}

/** Reads a record back as a query would give it. */
async function readBack(context: Context, query: string): Promise<Record<string, unknown>> {
  const answer = await answerQuery(`query {${query}}`, context);
  if ('error' in answer) throw new Error(answer.error.message);
  return answer.data as Record<string, unknown>;
}

async function signUp(context: Context, form: Form): Promise<UploadResult> {
  const { world, confirmations, session } = context;
  const text = (name: string) => textOf(form, name);
  const phone = {
    countryCallingCode: text('country_calling_code'),
    mobileNumber: text('mobile_number'),
  };
  if (!confirmations.isGood('signup', phone.mobileNumber, text('confirmation_number'))) {
    return refused('WRONG_CONFIRMATION_NUMBER');
  }
  if (findByPhone(world, phone) !== null) return refused('ALREADY_USER');
  const fault = loginError(world, text('login'));
  if (fault !== null) return refused(fault);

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
    profileImage: (await keepPicture(context, form.get('profile_image')))?.path ?? null,
  });
  world.users.set(user.eid, user);
  confirmations.useUp('signup', phone.mobileNumber);
  session.userEid = user.eid;
  session.sessionExpired = false;
  return { status: 'okay' };
}

async function updateProfile(context: Context, form: Form): Promise<UploadResult> {
  const { viewer } = context;
  if (viewer === null) return refused('unknown');
  const picture = await keepPicture(context, form.get('user_profile_image'));
  Object.assign(viewer, {
    name: textOf(form, 'user_name'),
    introduction: textOf(form, 'user_introduction'),
    area: textOf(form, 'user_area'),
    snsType: textOf(form, 'user_sns_type'),
    snsLogin: textOf(form, 'user_sns_login'),
    ...(picture === null ? {} : { profileImage: picture.path }),
  });
  const { user } = await readBack(context, `user(userEid: "${viewer.eid}") {${USER_PAGE_FIELDS}}`);
  return { status: 'okay', user: user as object };
}

async function newPhotos(context: Context, form: Form, postEid: string): Promise<StoredPhoto[]> {
  const photos: StoredPhoto[] = [];
  for (let number = 1; form.has(`photo_${number}`); number += 1) {
    // One after the other: their order is the post's.
    // oxlint-disable-next-line no-await-in-loop
    const picture = await keepPicture(context, form.get(`photo_${number}`));
    if (picture !== null) {
      photos.push({ ...picture, eid: context.world.newEid('ph'), kind: 'food', postEid });
    }
  }
  return photos;
}

/** The place or item that a form names; undefined when it is gone. */
function subjectOf({ world }: Context, form: Form): Subject | null | undefined {
  const eid = textOf(form, 'place_or_item_eid');
  if (textOf(form, 'type') === 'none') return null;
  return textOf(form, 'type') === 'place' ? world.places.get(eid) : world.items.get(eid);
}

const starsOf = (form: Form): Rating => ({
  mode: 'star',
  rating: ['', 'not_rated'].includes(textOf(form, 'rating')) ? 0 : Number(textOf(form, 'rating')),
  ratingOld: null,
});

/** Writes the post's rating to the viewer's own; says whether it is the first. */
function rateSubject({ world, viewer }: Context, subject: Subject | null, rating: Rating): boolean {
  if (viewer === null || subject === null || rating.rating === 0) return false;
  const isFirst = !world.ratings.of(viewer.eid).has(subject.eid);
  setRating(world, viewer.eid, subject, { ...rating, ratedAt: new Date() });
  return isFirst;
}

async function postAnswer(context: Context, { eid }: StoredPost, newlyRated: boolean) {
  const { timeline } = (await readBack(
    context,
    `timeline {post(postEid: "${eid}") {post {${POST_PAGE_FIELDS} rating}}}`,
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

/** The code with which the sandbox was told to refuse the next review. */
function nextRefusal({ trouble }: Context): UploadResult | null {
  const code = trouble.refusePost;
  trouble.refusePost = '';
  return code === '' ? null : refused(code);
}

async function createPost(context: Context, form: Form): Promise<UploadResult> {
  const { world, viewer } = context;
  if (viewer === null) return refused('unknown');
  const refusal = nextRefusal(context);
  if (refusal) return refusal;
  const subject = subjectOf(context, form);
  if (subject === undefined) return refused('place_or_item_not_found');
  const eid = world.newEid('po');
  const rating = starsOf(form);
  const post: StoredPost = {
    ...rating,
    eid,
    tid: `tid${eid}`,
    userEid: viewer.eid,
    no: (world.posts.by(viewer.eid)[0]?.no ?? 0) + 1,
    body: textOf(form, 'body'),
    photos: await newPhotos(context, form, eid),
    type: textOf(form, 'type') as StoredPost['type'],
    subjectEid: subject?.eid ?? null,
    likes: [],
    comments: [],
    createdAt: new Date(),
  };
  world.posts.add(post);
  return postAnswer(context, post, rateSubject(context, subject, rating));
}

async function updatePost(context: Context, form: Form): Promise<UploadResult> {
  const { world, viewer } = context;
  const post = world.posts.find(textOf(form, 'post_eid'));
  if (post === null || post.userEid !== viewer?.eid) return refused('unknown');
  const refusal = nextRefusal(context);
  if (refusal) return refusal;
  const subject = subjectOf(context, form);
  if (subject === undefined) return refused('place_or_item_not_found');

  const deleted = JSON.parse(textOf(form, 'deleted_photo_eids')) as string[];
  const photos = await newPhotos(context, form, post.eid);
  post.photos = [...post.photos.filter(({ eid }) => !deleted.includes(eid)), ...photos];
  post.body = textOf(form, 'body');
  post.type = textOf(form, 'type') as StoredPost['type'];
  const movedTo = subject?.eid ?? null;
  const staysOld = post.mode === 'old' && textOf(form, 'rating') === '0';
  if (post.subjectEid !== movedTo) world.posts.changeSubject(post, movedTo);

  // "0" leaves a rating in words as it was: the app has no stars to show for it.
  if (staysOld) return postAnswer(context, post, false);
  const rating = starsOf(form);
  Object.assign(post, rating);
  const isWithdrawn = textOf(form, 'rating') === 'not_rated'; // "0" says nothing about the place
  if (isWithdrawn && subject !== null) setRating(world, viewer.eid, subject, null);
  return postAnswer(context, post, rateSubject(context, subject, rating));
}

const uploads: Record<string, (context: Context, form: Form) => Promise<UploadResult>> = {
  '/graphql/signup': signUp,
  '/graphql/update_user_profile': updateProfile,
  '/graphql/create_post': createPost,
  '/graphql/update_post': updatePost,
};

export const isUpload = (path: string): boolean => path in uploads;

export async function answerUpload(
  path: string,
  body: Buffer,
  context: Context,
): Promise<UploadResult> {
  const headers = { 'Content-Type': String(context.headers['content-type']) };
  const form = (await new Response(new Uint8Array(body), {
    headers,
  }).formData()) as unknown as Form;
  return uploads[path]?.(context, form) ?? refused('unknown');
}
