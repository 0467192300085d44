import { parseUrl } from './parseUrl'

/** `javascript:` URLs and the like aren't accepted. */
export const isWebUrl = (text: string) => /^https?:$/.test(parseUrl(text)?.protocol ?? '')
