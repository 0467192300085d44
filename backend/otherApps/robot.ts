import { jsonToStringList, requiredList } from '../../src/api/client/read'
import { postQuietly } from '../../src/api/client/request'

/** Asks the robot of customer service. It answers in one message for each thing that the text asks. */
export const robotAsk = postQuietly<{ text: string }, string[]>('/Robot/ask', requiredList(jsonToStringList))
