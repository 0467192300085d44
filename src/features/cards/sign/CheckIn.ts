import { reaction } from 'mobx'
import { type SignActivityInfo, signActivityGetInfo, signActivitySign } from '~/api/rewards/signActivity'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { ensureLoggedIn } from '~/navigation/signInGuard'
import { connection } from '~/stores/config/connection'
import { LatestRequest } from '~/stores/LatestRequest'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import type { SignCard } from './conf'

export interface CheckInDay {
  isSigned: boolean
  picture: string
  label: string
  /** The title and `value` replace a missing picture. */
  title?: string
  value?: string
}

/** Until its data is loaded, the check-in shows the days of the card itself. */
export class CheckIn {
  info?: SignActivityInfo
  private owner = ''
  isSending = false
  private isShown = false
  private readonly request = new LatestRequest()

  constructor(private card: SignCard) {
    makeState(this)
  }

  get isSignedToday() {
    const { is_signed_today } = this.info ?? {}
    return is_signed_today === undefined ? this.card.list.some(({ signed }) => signed) : is_signed_today === 1
  }

  get days(): CheckInDay[] {
    const { conf, list } = this.card
    const days = this.info?.days ?? []
    return Array.from({ length: days.length || (conf.day_count ?? list.length) }, (_, index) => {
      const day = days[index]
      const { signed = false, title, value } = list[index] ?? {}
      const isSigned = day?.is_signed === undefined ? signed : day.is_signed === 1
      const picture = day ? (isSigned ? day.image_after : day.image_before) : conf.day_placeholder_img
      return { isSigned, picture, label: day?.day_label || `第${index + 1}天`, title, value }
    })
  }

  /**
   * Reloads the check-in when another user signs in, and after an absence or a lost connection, since a new day may have begun.
   * Returns a function that ends this.
   */
  watch(card: SignCard) {
    this.card = card
    this.isShown = true
    const stop = reaction(
      () => foreground.isActive && `${userStore.currentUserId} ${connection.reconnects}`,
      (isWanted) => isWanted && this.load(),
      { fireImmediately: true },
    )
    return () => {
      this.isShown = false
      stop()
    }
  }

  async checkIn() {
    if (this.isSignedToday || this.isSending || !ensureLoggedIn()) return
    this.isSending = true
    try {
      const reward = await signActivitySign({ activity_id: this.card.conf.sign_activity_id })
      if (reward && this.info) this.markSigned(reward.day_index)
      else await this.load()
      if (reward && this.isShown) {
        showToastMessage(reward.reward_type === 'coupon' ? '优惠券已发放' : `获得${reward.reward_value}积分`)
      }
    } catch (error) {
      if (this.isShown) showToastMessage(messageOf(error))
      void this.load()
    } finally {
      this.isSending = false
    }
  }

  /** After a failure, the card keeps the days that it knows, or shows its own example. */
  private async load() {
    const activity_id = this.card.conf.sign_activity_id
    if (!activity_id) return
    const { currentUserId } = userStore
    await this.request.send(
      () => signActivityGetInfo({ activity_id }),
      (info) => {
        this.info = info
        this.owner = currentUserId
      },
      (error) => {
        if (this.owner !== currentUserId) this.info = undefined
        writeUserLog('check-in activity', error)
      },
    )
  }

  private markSigned(day_index: number) {
    if (!this.info) return
    // Drops a request that is still running, since its response doesn't contain this check-in yet.
    this.request.cancel()
    const days = this.info.days.map((day) => (day.day_index === day_index ? { ...day, is_signed: 1 } : day))
    this.info = { ...this.info, days, is_signed_today: 1 }
  }
}
