import type { Endpoints, Fields } from '../../endpoint.ts'
import { acceptInvitation } from '../../people/activities/invitations.ts'

/** Requests from a friend's phone. */
export const friend: Endpoints = {
  '/Friend/accept': ({ target }: Fields<'target'>, { market }) => ({
    nickname: acceptInvitation(market, target).nickname,
  }),
}
