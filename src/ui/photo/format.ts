import { now } from '~/device/clock'

const beginnings = {
  jpeg: /^ffd8ff/,
  png: /^89504e47/,
  gif: /^47494638/,
  webp: /^52494646.{8}57454250/,
  bmp: /^424d/,
  avif: /^.{8}6674797061766966/,
  heic: /^.{8}66747970(6865(69|76)|6d(69|73)6631)/,
}

export async function formatOf(file: Blob) {
  const bytes = new Uint8Array(await file.slice(0, 12).arrayBuffer())
  const start = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  return Object.entries(beginnings).find(([, beginning]) => beginning.test(start))?.[0]
}

export async function withMatchingExtension(picture: Blob): Promise<File> {
  const format = await formatOf(picture)
  const type = format ? `image/${format}` : picture.type
  const ending = type.match(/^image\/(\w+)/)?.[1]?.replace('jpeg', 'jpg') ?? 'jpg'
  return new File([picture], `${baseNameOf(picture)}.${ending}`, { type })
}

/** The picture in a host's response, regardless of its content type. Undefined for others, such as an error page. */
export async function pictureFromResponse(blob: Blob | undefined) {
  const file = blob && (await withMatchingExtension(blob))
  return file?.type.startsWith('image/') ? file : undefined
}

const baseNameOf = (picture: Blob) => (picture instanceof File && picture.name.replace(/\.\w+$/, '')) || `photo-${now()}`
