"""The five worlds that the slides run through, by name."""
from race.worlds import beach, candy, fair, ice, jungle

WORLDS = {module.WORLD.name: module.WORLD for module in (beach, candy, jungle, ice, fair)}
