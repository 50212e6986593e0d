/*
 * Reports the screen reader as off and returns the usual time unchanged.
 */
import type { TimeToRead, UseScreenReader } from './screenReader.types';

export const useScreenReader: UseScreenReader = () => false;

export const timeToRead: TimeToRead = async (usual) => usual;
