using Game.Services;
using static Game.Services.Configs;

namespace Game.Content;

/// <summary>How the game is tuned when nothing else is said from outside.</summary>
public static class RemoteDefaults
{
    public static RemoteConfigSettings RemoteConfigSettings { get; } = new()
    {
        RemoteConfigDefaultValues =
        [
            // Sponsor cards, in seconds of play: seldom enough that the player doesn't count them.
            new(cycle_ads, "420"), new(trigger_ads, "420"), new(force_show, "false"),
            // Chests that fall from the sky: at most one in so many seconds, and not so close to a sponsor's card.
            new(heaven_cycle, "900"), new(heaven_margin, "12"),
            // Police. Speeds as shares of what the player's own car and legs can do. He is free after some ten seconds out of
            // their reach, and caught after six with them at his doors.
            new(bailout, $"{Economy.Balance.bustedCost}"), new(copcar_speed, "0.93"), new(copman_speed, "1.06"),
            new(eva_damp_speed, "0.05"), new(eva_posi_dist, "42"), new(eva_posi_speed, "0.11"),
            new(eva_neg_dist, "11"), new(eva_neg_speed, "0.17"),
            new(playercar_dmg, "2.5"),
            // Fuel: a full tank lasts some twelve minutes of brisk driving.
            new(fuel_enabled, "true"), new(fuel_maxfuelamount, "100"), new(fuel_fuelconsumption, "0.26"),
            new(fuel_carspeedwithoutfuelmultiplier, "0.25"),
            new(fuel_priceperunit, "2"), new(fuel_refillspeed, "0.05"), new(fuel_refillamounteachiteration, "1"),
            // Without IAP03 the store is the old one, with fewer shelves.
            new(iap_offer, "Normal Price"), new(IAP03, "true"),
            new(mission_Level_coefficient, $"{Economy.Balance.missionLevelCoefficientCoinsRewards}"), new(coin_event_threshold, "500"),
            new(cars_price_coefficient, "1"),
            // What there is to do.
            new(FTUEEnable, "true"), new(EnergyBar, "true"), new(BoxingMinigame, "true"), new(RacingMission, "true"),
            new(TankWarGame, "true"), new(drift_mission, "true"), new(TPSMinigame, "true"), new(AlienMission, "true"),
            new(GoldenTaxi, "true"), new(GoldenPizza, "true"), new(GoldenChicken, "true"), new(GoldenBoxing, "true"),
            new(GoldenTankWars, "true"), new(GoldenDrift, "true"), new(ChemicalDelivery, "true"),
            new(OrvelPass, "true"), new(MiniGamesQuickAccess, "true"), new(scoring_system, "true"), new(audio_ads, "none"),
            new(leveling_cars_rewards, "true"),
            new(desert_unlock, RemoteDocuments.Write(Features.DesertLevel.AreasLevel)), new(industrial_unlock, RemoteDocuments.Write(Features.IndustrialLevel.AreasLevel)),
            new(leveling_cars_list, "{}"), new(OrvelPassData, "{}"), new(DataCordaAPI, "{}"),
            // Known outside, and of no effect here.
            new(copcar_dmg, "10"), new(fuel_refillchunksize, "25"), new(tbt, "0"), new(SCBT, "0"), new(SCFT, "0"),
        ],
    };
}
