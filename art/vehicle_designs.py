"""Every design by name, in the order in which the game lists them."""
import vehicles_saloon as saloons
import vehicles_small as small
import vehicles_sport as sport
import vehicles_work as work

DESIGNS = {
    "saloon": saloons.saloon, "hatchback": small.hatchback, "classic": small.classic, "offroader": small.offroader,
    "pickup": work.pickup, "sports": sport.sports, "muscle": sport.muscle, "supercar": sport.supercar,
    "taxi": saloons.taxi, "police": saloons.police, "van": work.van, "delivery": work.delivery, "bus": work.bus, "lorry": work.lorry,
}
# The tank is no sheet metal: vehicles_tank.py builds it by itself.
ORDER = [*DESIGNS, "tank"]
