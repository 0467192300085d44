import { observable } from 'mobx'
import { orderEstimateLargeGoodsShippingFee, orderEstimateLargeGoodsVolWeight } from '~/api/goods/largeFreight'
import { makeState } from '~/device/makeState'
import { LatestRequest } from '~/stores/LatestRequest'
import { messageOf } from '~/ui/feedback/feedback'
import type { RegionSelection } from '~/ui/input/pickers/RegionChoice'

const sides = ['length', 'width', 'height'] as const
type Side = (typeof sides)[number]
type Measure = 'weight' | 'volume' | Side

export class LargeGoodsFreight {
  /** As typed: in kilograms, and in centimetres for the sides. */
  readonly measures: Record<Measure, string> = observable({ weight: '', volume: '', length: '', width: '', height: '' })
  region?: RegionSelection
  /** In yen. */
  price = '0'
  /** Why there is no price for what the user has filled in. */
  failure = ''
  private readonly fee = new LatestRequest()
  private readonly volumeWeight = new LatestRequest()
  private timer?: ReturnType<typeof setTimeout>
  private failedRequest: () => unknown = () => {}

  /** Without an order number, the estimate is for an item that isn't bought yet. */
  constructor(private readonly order_sn = '') {
    makeState(this)
  }

  dispose() {
    clearTimeout(this.timer)
  }

  get isEstimating() {
    return this.fee.isPending
  }

  setMeasure(measure: Measure, text: string) {
    this.measures[measure] = text.replace(/[^\d.]/g, '')
    const isSide = measure !== 'weight' && measure !== 'volume'
    if (measure === 'volume') this.volumeWeight.cancel()
    this.debounce(isSide ? this.measureVolume : this.estimate)
  }

  sendTo(region: RegionSelection) {
    this.region = region
    this.debounce(this.estimate)
  }

  retry() {
    return this.failedRequest()
  }

  private debounce(ask: () => unknown) {
    clearTimeout(this.timer)
    this.timer = setTimeout(ask, 500)
  }

  private async measureVolume() {
    const { length, width, height } = this.measures
    if (!length || !width || !height) return
    console.debug('开始计算体积重量')
    await this.volumeWeight.send(
      () => orderEstimateLargeGoodsVolWeight({ length, width, height }),
      (volume) => {
        this.measures.volume = volume
        this.estimate()
      },
      (error) => this.fail(error, this.measureVolume),
    )
  }

  private fail(error: unknown, request: () => unknown) {
    this.failure = messageOf(error)
    this.failedRequest = request
  }

  private async estimate() {
    const { weight, volume } = this.measures
    if (!weight && !volume) {
      this.fee.cancel()
      this.price = '0'
      this.failure = ''
      return
    }
    console.debug('开始计算运费')
    const { id, name = '' } = this.region?.city ?? {}
    await this.fee.send(
      () =>
        orderEstimateLargeGoodsShippingFee({
          order_sn: this.order_sn,
          pid: '',
          city_code: id === undefined ? '' : String(id),
          city_name: name,
          weight,
          volume,
        }),
      (fee) => {
        this.price = fee?.price_jp || '0'
        this.failure = ''
      },
      (error) => this.fail(error, this.estimate),
    )
  }
}
