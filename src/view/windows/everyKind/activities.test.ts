/*
 * Runs the shared walk over the `activities` entry of `walks`.
 */
import { walks } from '../../../testing/tours'
import { walk } from '../../../testing/tours/walk'

walk(walks.activities)
