import { Headset } from 'lucide-react'
import { TitleBarButton } from '~/ui/layout/TitleBar'
import { askService, type ProfileEntry } from './customerService'

interface ServiceButtonProps {
  /** The name by which the customer service knows the page. */
  page: string
  about?: ProfileEntry[]
}

export const ServiceButton = ({ page, about }: ServiceButtonProps) => (
  <TitleBarButton ariaLabel="客服" onClick={() => void askService(page, about)}>
    <Headset size={22} strokeWidth={1.75} />
  </TitleBarButton>
)
