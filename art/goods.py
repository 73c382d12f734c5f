"""Makes all goods and gameplay things: `blender -b --python art/goods.py [-- NAME ...]`."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import goods_boxing
import goods_cargo
import goods_life
import goods_rewards
import goods_road
import goods_sport
import goods_station
from goods_shapes import make, remember

DESIGNS = {**goods_rewards.DESIGNS, **goods_cargo.DESIGNS, **goods_road.DESIGNS, **goods_station.DESIGNS, **goods_sport.DESIGNS, **goods_boxing.DESIGNS, **goods_life.DESIGNS}

wanted = sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else DESIGNS
remember([make(name, DESIGNS[name]) for name in wanted], DESIGNS)
