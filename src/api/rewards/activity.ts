import { jsonToString } from '../client/read'
import { sendApiRequest } from '../client/request'

/** Runs an action that a link of the back end names. Returns the message to the user. */
export async function activityClick(params: { method: string; data: string }) {
  const { msg } = await sendApiRequest('/Activity/click', { method: 'POST', params })
  return jsonToString(msg)
}
