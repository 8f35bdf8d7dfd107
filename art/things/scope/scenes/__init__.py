"""One function for each scene. At z 0 the narrowest phone's rest view reaches about 4.5 to each side."""

from scope.scenes import abroad, city, ranges

SCENES = [
    city.bank,
    city.gallery,
    abroad.saloon,
    city.rooftops,
    ranges.prize_house,
    city.building_site,
    abroad.pool,
    city.harbour,
    abroad.pirate_cove,
    ranges.alpine_range,
    abroad.ninja_temple,
    city.prison,
    abroad.polar_base,
    abroad.train_robbery,
    ranges.mole_farm,
]
