/** `name` is that of a thing or the code of an emoji, with the ground that it stands on. `width` is in pixels. */
export const photo = (name: string, width?: number) => `/picture/${name}.webp${width ? `?w=${width}` : ''}`
export const drawing = (name: string) => `/picture/${name}.svg`
export const portrait = (name: string) => photo(`${name}-face`, 160)
