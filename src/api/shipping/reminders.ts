import { jsonToString, listOrMembersOf, orEmpty, type RecordOf, record } from '../road/read'

const reminder = record({ title: jsonToString, content: jsonToString, checkbox_text: jsonToString })
/** Something to be confirmed before a parcel leaves. */
export type ShippingReminder = RecordOf<typeof reminder>
export const reminders = orEmpty(listOrMembersOf(reminder))
