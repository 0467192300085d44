import { buildSettings } from './settings'

// Debug lines are for developers, and may name what the user does. Workers have a console of their own.
if (!buildSettings.isDebugBuild) console.debug = () => {}
