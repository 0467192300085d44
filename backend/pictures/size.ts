import sharp from 'sharp'

/** The width and height of a picture. Both are 0 for any other file. */
export async function sizeOf(picture: Uint8Array) {
  try {
    const { autoOrient } = await sharp(picture).metadata()
    return { width: autoOrient.width, height: autoOrient.height }
  } catch {
    return { width: 0, height: 0 }
  }
}
