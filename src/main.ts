import { Main } from './core/Main'
import { stage } from './engine'

stage.run()
new Main()
