import { configure } from 'mobx'
import { createRoot } from 'react-dom/client'
import { connectNavigation } from '~/app/start/connectNavigation'
import { prepareApp } from '~/app/start/prepareApp'
import { resizeForKeyboard } from '~/device/keyboard'
import { dragWithMouse } from '~/device/mouse'
import { watchBackButton } from '~/navigation/backButton'
import { LayersView } from '~/navigation/LayersView'
import { page } from '~/navigation/opener'
import { FeedbackView } from '~/ui/feedback/FeedbackView'
import '~/app/theme.css'
import Kit from './Kit'

configure({ enforceActions: 'never' })
connectNavigation()
resizeForKeyboard()
await prepareApp(async () => {})
page(async () => ({ default: Kit }))()
watchBackButton()
dragWithMouse()
createRoot(document.getElementById('app') as HTMLElement).render(
  <>
    <LayersView />
    <FeedbackView />
  </>,
)
