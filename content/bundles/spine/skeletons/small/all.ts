import type { Puppet } from '../../../../kit/skeleton/puppet';
import * as buildings from './buildings';
import * as ghostly from './ghostly';
import grade from './grade';
import mirror from './mirror';
import * as pets from './pets';
import * as spirits from './spirits';
import * as surprises from './surprises';

/** By the names that the game asks for. */
export const puppets: Readonly<Record<string, Puppet>> = {
  ...buildings,
  ...ghostly,
  ...grade,
  ...mirror,
  ...pets,
  ...spirits,
  ...surprises,
};
