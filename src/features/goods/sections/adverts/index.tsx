import { AutoRotatingBanner } from '~/ui/carousel/AutoRotatingBanner'
import type { SectionProps } from '../SectionProps'

export default ({ goods }: SectionProps) => <AutoRotatingBanner items={goods.bottom_ad} className="mx-15 mt-15 mb-7" />
