/*
 * Hands the zombie game's tour to the shared survival test.
 */
import { testSurvival } from '#testing/survival';
import { tour } from './tester/tour';

testSurvival(tour);
