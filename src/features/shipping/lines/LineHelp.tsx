import { measuringStatus } from '~/api/shipping/line'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { Button } from '~/ui/input/Button'
import type { ShippingRoute } from './routes'

export const canBeHelped = ({ air_large_volume_measure, can_apply_filing }: ShippingRoute) =>
  Boolean(air_large_volume_measure) || can_apply_filing

interface LineHelpProps {
  line: ShippingRoute
  /** Files the goods with customs. */
  onFile: () => unknown
  /** Has the warehouse measure the parcel, so that it may go by air. */
  onMeasure: () => unknown
}

export const LineHelp = ({ line, onFile, onMeasure }: LineHelpProps) => {
  const { air_large_volume_measure: measure, can_apply_filing } = line
  const calculate = () => openOwnWebPage('/Tools/calculator')
  return (
    <span className="flex flex-wrap gap-8">
      {measure && (
        <Button variant="outline" size="small" onClick={calculate}>
          测算费用
        </Button>
      )}
      {measure?.apply_status === measuringStatus.possible && (
        <Button variant="outline" size="small" onClick={onMeasure}>
          申请发货
        </Button>
      )}
      {can_apply_filing && (
        <Button variant="outline" size="small" onClick={onFile}>
          申请翔澜通备案
        </Button>
      )}
    </span>
  )
}
