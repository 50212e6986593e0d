/*
 * Collects the layouts and copies the slots of each into the entry of the same name in
 * Point.Layout, as a side effect of being imported. The entries are filled in place and not
 * replaced, so a reference taken earlier sees the slots as well.
 */
import { Point } from '../Point';
import { Cadrun } from './Cadrun';
import { Druvell } from './Druvell';
import { Faltro } from './Faltro';
import { Hobrin } from './Hobrin';
import { Ilsvar } from './Ilsvar';
import { Jorvel } from './Jorvel';
import { Lonth } from './Lonth';
import { Nuvrel } from './Nuvrel';
import { Plevo } from './Plevo';
import { Pluvast } from './Pluvast';
import { Quelbo } from './Quelbo';
import { Quendry } from './Quendry';
import { Rondik } from './Rondik';
import { Tamsk } from './Tamsk';
import { Tuvik } from './Tuvik';
import { Velkor } from './Velkor';
import { Wendrak } from './Wendrak';
import { Yorvi } from './Yorvi';
import { Zarvo } from './Zarvo';

/**
 * Each key must already have an entry in Point.Layout, because Object.assign throws on an
 * undefined target.
 */
const layouts = {
  Wendrak,
  Velkor,
  Tamsk,
  Pluvast,
  Quendry,
  Ilsvar,
  Hobrin,
  Cadrun,
  Plevo,
  Rondik,
  Yorvi,
  Faltro,
  Druvell,
  Lonth,
  Tuvik,
  Nuvrel,
  Jorvel,
  Zarvo,
  Quelbo,
};

/** Fills the tables of layouts, from which the edition has already chosen. Import this file to draw the card. */
for (const [name, slots] of Object.entries(layouts)) Object.assign(Point.Layout[name as keyof typeof layouts], slots);
