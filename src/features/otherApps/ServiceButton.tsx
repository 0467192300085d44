import { Headset } from 'lucide-react'
import { TitleBarButton } from '~/ui/layout/TitleBar'
import { askService, type ProfileEntry } from './customerService'

interface ServiceButtonProps {
  /** Where the user is, as the service knows it. */
  page: string
  about?: ProfileEntry[]
}

/** Opens a chat with the service from a title bar. */
export const ServiceButton = ({ page, about }: ServiceButtonProps) => (
  <TitleBarButton name="客服" onClick={() => void askService(page, about)}>
    <Headset size={22} strokeWidth={1.75} />
  </TitleBarButton>
)
