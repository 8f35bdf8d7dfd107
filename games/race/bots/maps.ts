/*
 * Measures what flights can gain on each map, one row per map. The maps take turns in the shared
 * road manager, which keeps the last one afterwards.
 */
import { files } from '#engine';
import { median, percent } from '#tools';
import { GlobalUnit } from '../framework/globalUnit';
import { RoadConfig } from '../framework/tables';
import { type PathFile, RoadData } from '../simulation/roadData';
import { SlideMap } from './shortcuts';

/** For each map, the percentage of its length from which a flight gains eight seconds or more, and the usual gain. */
export async function describeMaps(): Promise<Record<string, string | number>[]> {
  const rows = [];
  for (const { id, scene_path } of RoadConfig.dataList) {
    const path = (await files.load(`res/animData/${scene_path}.json`)) as PathFile;
    const { roadManager } = GlobalUnit;
    // The slide is built without arguments, so this map's road is set first.
    roadManager.roadData = RoadData.read(path);
    roadManager.totalDistance = path.totalDistance;
    const slide = new SlideMap();
    const gains = slide.flights().map(({ gain }) => gain);
    // A point without a flight counts as no gain: four points with gains of 9, 3 and 8 seconds
    // give two that are worth it, or half.
    const leaps = slide.points.map((_, i) => (gains[i] ?? 0) >= WORTH_IT_SECONDS);
    rows.push({
      map: id,
      length: Math.round(path.totalDistance),
      shortcuts: percent(leaps, Boolean),
      'median gain': median(gains.filter((gain) => gain >= WORTH_IT_SECONDS)),
      'best gain': Math.max(...gains),
    });
  }
  return rows;
}

const WORTH_IT_SECONDS = 8;
