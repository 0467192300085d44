import sharp from 'sharp'

/** The width and height of a picture. Answers nothing for a file that is none. */
export async function sizeOf(picture: Uint8Array) {
  try {
    const { autoOrient } = await sharp(picture).metadata()
    return { width: autoOrient.width, height: autoOrient.height }
  } catch {
    return { width: 0, height: 0 }
  }
}
