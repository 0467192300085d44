import { jsonToString, record } from '~/api/client/read'

export const storedAdvice = record({ name: jsonToString, model: jsonToString })
