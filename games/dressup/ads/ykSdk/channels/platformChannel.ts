import settings from '#settings';
import { Channel, shuffledRows } from '../core/channel';
import type { AdLists, AdRow } from '../types';

/** The common part of the channels other than "wx": one server for everything, and the single list `promotion`. */
export abstract class PlatformChannel extends Channel {
  constructor(loginPath: string) {
    super(settings.publisher.platformServer, settings.publisher.platformServer, loginPath);
  }

  protected listsFrom(data: unknown): AdLists | undefined {
    if (!Array.isArray(data)) return undefined;
    const promotion = shuffledRows(data);
    for (const row of promotion) this.completeRow(row);
    return { promotion };
  }

  protected emptyLists(): AdLists {
    return { promotion: [] };
  }

  /** Copies the server's fields to the names that the game's views and the jump read. */
  protected completeRow(row: AdRow): void {
    row.app_icon = row.link_img;
    row.app_title = row.link_name;
    row.app_desc = row.link_des;
    row.link_id = row.id;
    row.pkg_name = row.link_page;
    row.path = row.link_path;
  }
}
