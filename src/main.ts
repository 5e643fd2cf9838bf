import './demo'
