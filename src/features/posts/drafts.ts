import { jsonToDoubleOrNone, jsonToObject, jsonToString, jsonToStringList, listOf, orEmpty, record } from '~/api/client/read'
import { files } from '~/device/files'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { ReviewDraft, type ReviewPhoto } from './compose/ReviewDraft'

const storedDraft = record({
  title: jsonToString,
  content: jsonToString,
  orderScore: jsonToDoubleOrNone,
  expressScore: jsonToDoubleOrNone,
  images: orEmpty(listOf(record({ path: jsonToString, image: jsonToString, url: jsonToString }))),
  goodsList: jsonToStringList,
  pids: jsonToStringList,
})

/**
 * The drafts of posts by the numbers of their orders, since each order has one post. Unsaved changes are stored next to the draft
 * until the user leaves the page.
 */
const drafts = new StoredUserValue(SharedPreferenceKey.commentDraft, (json) => jsonToObject(json) ?? {})
const pathsOf = (order_sn: string) => storedDraft(drafts.value[order_sn]).images.flatMap(({ path }) => path || [])

const unsavedKey = (order_sn: string) => `${order_sn} unsaved`

const contentOf = ({ title, content, orderScore, expressScore, pids }: ReviewDraft, goodsList: string[]) => ({
  title,
  content,
  orderScore: orderScore ?? null,
  expressScore: expressScore ?? null,
  goodsList,
  pids,
})

/**
 * Keeps unsaved changes on the phone. This must be quick, since the app may end at any moment, so it writes no photos:
 * the back end has them already.
 */
export function storeUnsaved(order_sn: string, draft: ReviewDraft, goodsList: string[]) {
  const images = draft.photos.map(({ key: image, storedUrl: url }) => ({ path: null, image, url }))
  drafts.set({ ...drafts.value, [unsavedKey(order_sn)]: { ...contentOf(draft, goodsList), images } })
}

export const readUnsaved = (order_sn: string) => readReviewDraft(unsavedKey(order_sn))

export function forgetUnsaved(order_sn: string) {
  const { [unsavedKey(order_sn)]: unsavedPost, ...others } = drafts.value
  if (unsavedPost) drafts.set(others)
}

export async function readReviewDraft(order_sn: string) {
  const json = jsonToObject(drafts.value[order_sn])
  if (!json) return undefined
  const { images, goodsList, pids, ...texts } = storedDraft(json)
  const photos = images.map(async ({ path, image, url }): Promise<ReviewPhoto> => {
    const file = path ? await files.read(path).catch(() => undefined) : undefined
    return { key: image, storedUrl: url, path: path || undefined, url: file ? URL.createObjectURL(file) : url }
  })
  return new ReviewDraft({
    ...texts,
    photos: await Promise.all(photos),
    goodsList: goodsList.length ? goodsList : undefined,
    pids: pids.length ? pids : undefined,
  })
}

/** The photos come first, so that no draft names a missing photo. Fails if the phone has no space for them. */
export async function saveReviewDraft(order_sn: string, draft: ReviewDraft, goodsList: string[]) {
  for (const { path, file } of draft.photos) if (path && file) await files.write(path, file)
  const unusedPaths = pathsOf(order_sn).filter((path) => !draft.photos.some((photo) => photo.path === path))
  const images = draft.photos.map(({ path = null, key: image, storedUrl: url }) => ({ path, image, url }))
  if (!drafts.set({ ...drafts.value, [order_sn]: { ...contentOf(draft, goodsList), images } }))
    throw new Error('the phone has no room for the draft')
  forgetUnsaved(order_sn)
  await removeFiles(unusedPaths)
}

export async function removeReviewDraft(order_sn: string) {
  const paths = pathsOf(order_sn)
  const { [order_sn]: _, ...others } = drafts.value
  drafts.set(others)
  await removeFiles(paths)
}

export function removeAllReviewDrafts() {
  const paths = Object.keys(drafts.value).flatMap(pathsOf)
  drafts.clear()
  return removeFiles(paths)
}

const removeFiles = (paths: string[]) => Promise.all(paths.map((path) => files.remove(path).catch(() => {})))
