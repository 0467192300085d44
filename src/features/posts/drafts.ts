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

/** The drafts of posts by the numbers of their orders, since each order has one post. */
const drafts = new StoredUserValue(SharedPreferenceKey.commentDraft, (json) => jsonToObject(json) ?? {})
const pathsOf = (order_sn: string) => storedDraft(drafts.value[order_sn]).images.flatMap(({ path }) => path || [])

export const draftToJson = (draft: ReviewDraft, goodsList = draft.goodsList ?? []) => ({
  title: draft.title,
  content: draft.content,
  orderScore: draft.orderScore ?? null,
  expressScore: draft.expressScore ?? null,
  goodsList,
  pids: draft.pids,
  images: draft.photos.map(({ path = null, key: image, storedUrl: url }) => ({ path, image, url })),
})

export function jsonToDraft(json: unknown) {
  const { images, goodsList, pids, ...texts } = storedDraft(json)
  return {
    ...texts,
    goodsList: goodsList.length ? goodsList : undefined,
    pids: pids.length ? pids : undefined,
    photos: images.map(({ path, image: key, url }): ReviewPhoto => ({ key, storedUrl: url, url, path: path || undefined })),
  }
}

export async function readReviewDraft(order_sn: string) {
  const json = jsonToObject(drafts.value[order_sn])
  if (!json) return undefined
  const { photos, ...texts } = jsonToDraft(json)
  const photosOnPhone = photos.map(async (photo) => {
    const file = photo.path ? await files.read(photo.path).catch(() => undefined) : undefined
    return file ? { ...photo, url: URL.createObjectURL(file) } : photo
  })
  return new ReviewDraft({ ...texts, photos: await Promise.all(photosOnPhone) })
}

/** The photos come first, so that no draft names a missing photo. Fails if the phone has no space for them. */
export async function saveReviewDraft(order_sn: string, draft: ReviewDraft, goodsList: string[]) {
  for (const { path, file } of draft.photos) if (path && file) await files.write(path, file)
  const unusedPaths = pathsOf(order_sn).filter((path) => !draft.photos.some((photo) => photo.path === path))
  if (!drafts.set({ ...drafts.value, [order_sn]: draftToJson(draft, goodsList) }))
    throw new Error('the phone has no room for the draft')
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
