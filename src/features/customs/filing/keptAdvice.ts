import { jsonToString, record } from '~/api/road/read'

/** What the user would call a goods, as the phone has kept it. */
export const keptAdvice = record({ name: jsonToString, model: jsonToString })
