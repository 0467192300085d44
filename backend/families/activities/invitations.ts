import type { friendAccept } from '../../../src/api/activities/invitations.ts'
import type { Family, FieldsOf, Reply } from '../../family.ts'
import { acceptInvitation } from '../../people/activities/invitations.ts'

/** What a friend does on a phone of their own. */
export const friend: Family = {
  '/Friend/accept': ({ target }: FieldsOf<typeof friendAccept>, { market }): Reply<typeof friendAccept> => ({
    nickname: acceptInvitation(market, target).nickname,
  }),
}
