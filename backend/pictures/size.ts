import sharp from 'sharp'

export async function sizeOf(picture: Uint8Array) {
  try {
    const { autoOrient } = await sharp(picture).metadata()
    return { width: autoOrient.width, height: autoOrient.height }
  } catch {
    return { width: 0, height: 0 }
  }
}
