/*
 * Names the tuning values, and RemoteValuesFile takes only JSON members spelt exactly like one of
 * these names, so renaming one here drops what is still sent under the old name.
 */
namespace Game.Services;

/// <summary>Everything that can be tuned from outside. A value's name is its key there.</summary>
public enum Configs
{
    /// <summary>
    /// A key with neither a fetched value nor a default reads as empty text, which is false as a
    /// switch but throws as a number.
    /// </summary>
    cycle_ads, heaven_cycle, heaven_margin, trigger_ads, bailout,
    copcar_dmg, copcar_speed, copman_speed,
    eva_damp_speed, eva_neg_dist, eva_neg_speed, eva_posi_dist, eva_posi_speed,
    playercar_dmg,
    fuel_enabled, fuel_maxfuelamount, fuel_fuelconsumption, fuel_refillchunksize,
    fuel_carspeedwithoutfuelmultiplier, fuel_priceperunit, fuel_refillspeed, fuel_refillamounteachiteration,
    iap_offer, force_show, tbt, SCBT, mission_Level_coefficient, coin_event_threshold, SCFT,
    FTUEEnable, EnergyBar, BoxingMinigame, RacingMission, IAP03, DataCordaAPI, TankWarGame,
    audio_ads, scoring_system, desert_unlock, cars_price_coefficient, leveling_cars_rewards, leveling_cars_list,
    drift_mission, GoldenTaxi, GoldenPizza, GoldenChicken, GoldenBoxing, GoldenTankWars, GoldenDrift,
    industrial_unlock, ChemicalDelivery, TPSMinigame, AlienMission, OrvelPass, OrvelPassData, MiniGamesQuickAccess,
}
