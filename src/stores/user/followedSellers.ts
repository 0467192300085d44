import { observable } from 'mobx'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { makeState } from '~/device/makeState'
import { userStore } from './user'

class FollowedSellers {
  private readonly changes = observable.map<string, boolean>()

  constructor() {
    makeState(this)
  }

  has({ id, is_collect }: SellerInfo) {
    return this.changes.get(this.keyOf(id)) ?? is_collect
  }

  change(id: string, isFollowed: boolean) {
    this.changes.set(this.keyOf(id), isFollowed)
  }

  private keyOf = (id: string) => `${userStore.currentUserId} ${id}`
}

export const followedSellers = new FollowedSellers()
