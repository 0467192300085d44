import { dialog, page, sheet } from '~/navigation/opener'

export interface TextQuestion {
  title: string
  value?: string
  /** Said when the field is empty. Left out, an empty text is an answer too. */
  missing?: string
  multiline?: boolean
  /** Tries the text and keeps the question open, for the next one. */
  attempt?: (text: string) => unknown
}

export const askText = dialog<TextQuestion, string>(() => import('./TextDialog'))

/** Answers a time, or nothing for the real one. */
export const askTime = sheet<{ time?: Date }, { time?: Date }>(() => import('./TimeSheet'))

export const openFontPreviewPage = page(() => import('./samples/FontPreviewPage'))
export const openEmptyStylePreviewPage = page(() => import('./samples/EmptyStylePreviewPage'))
export const openAllPagesPage = page(() => import('./allPages/AllPagesPage'))
