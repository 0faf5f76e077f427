/** A whole small app, for those who write their first one. */
import { Router } from '../kit';
import { People } from './People';
import { Person } from './Person';

Router({ routes: { '/people': People, '/person': Person } });
