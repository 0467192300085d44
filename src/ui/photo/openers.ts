import type { LucideIcon } from 'lucide-react'
import { fadingPage, risingPage, sheet } from '~/navigation/opener'

export interface ImageViewerOptions {
  /** Addresses, or pictures held in memory. */
  images: (string | Blob)[]
  /** The one to start with. */
  index?: number
  /** Hears which picture is shown. */
  onView?: (index: number) => void
}

const openViewerPage = fadingPage<ImageViewerOptions>(() => import('./ImageViewerPage'))

/** Shows pictures on the whole screen, to page through, zoom and save. */
export async function openImageViewer(options: ImageViewerOptions) {
  if (options.images.length) await openViewerPage(options)
}

export interface PhotoSourceOptions {
  /** Further ways to a picture. Each runs once the sheet has closed without one. */
  extraItems?: { label: string; icon: LucideIcon; act: () => unknown }[]
}

export interface SeveralPhotos {
  /** The album gives as many as the user likes. */
  multiple?: boolean
  /** Says what is wrong with a choice that can't be taken. The user chooses again then. */
  mayTake?: (photos: File[]) => boolean
}

const openPhotoSources = sheet<PhotoSourceOptions & SeveralPhotos, File[]>(() => import('./PhotoSourceSheet'))

export const pickPhotoFromCameraOrAlbum = async (options?: PhotoSourceOptions) => (await openPhotoSources(options))?.[0]

export const pickPhotosFromCameraOrAlbum = async (mayTake: SeveralPhotos['mayTake']) =>
  (await openPhotoSources({ multiple: true, mayTake })) ?? []

/** Answers the part of the photo that the user keeps. */
export const cropImage = risingPage<{ photo: File }, File>(() => import('./editing/CropPage'))

export interface DrawOptions {
  photo: File
  /** Takes the drawn photo before the page closes. When that fails, the drawing is still there, to be tried again. */
  send?: (drawn: File) => Promise<unknown>
}
/** Answers the photo with what the user drew on it, or nothing when it stayed as it was. */
export const drawOnPhoto = risingPage<DrawOptions, File>(() => import('./editing/DrawPage'))
