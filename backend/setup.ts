import { configure } from 'mobx'

// As in the app: state is changed by plain assignments.
configure({ enforceActions: 'never' })
