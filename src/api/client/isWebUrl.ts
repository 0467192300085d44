/** `javascript:` URLs and the like aren't accepted. */
export const isWebUrl = (text: string) => URL.canParse(text) && /^https?:$/.test(new URL(text).protocol)
