using Engine.Animation;
using Engine.UI;
using Game.Content;
using Game.Saves;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>Something that the player is given: for a day, for a feat.</summary>
public abstract class Reward
{
    public abstract string Icon { get; }
    public abstract UiText Text { get; }

    /// <summary>So short that it fits under a small picture.</summary>
    public abstract UiText Short { get; }

    /// <summary>He has it already, and it can't be had twice.</summary>
    public virtual bool IsOwned => false;

    /// <summary>What he gets, as large as life where it is a thing.</summary>
    public virtual Widget Picture(float size) => new Icon(Icon, size);

    public abstract void Claim();
}

/// <summary>Just so many, unless they are earned.</summary>
public sealed class CoinsReward(uint coins) : Reward
{
    /// <summary>A prize for what he did, not a present: boosters multiply it.</summary>
    public bool IsEarned { get; init; }

    public override string Icon => coins >= 2000 ? "coins" : "coin";
    public override UiText Text => RewardTexts.Coins.Counted(Worth);
    public override UiText Short => $"{Worth:N0}";
    private uint Worth => IsEarned ? EconomySystem.Boosted(coins) : coins;

    public override void Claim()
    {
        if (IsEarned) EconomySystem.AddCoins(coins);
        else EconomySystem.AddCoinsNoModifiers(coins);
    }
}

public sealed class GemsReward(uint gems) : Reward
{
    public override string Icon => "gem";
    public override UiText Text => RewardTexts.Gems.Counted(gems);
    public override UiText Short => $"{gems}";
    public override void Claim() => EconomySystem.AddGems(gems);
}

public sealed class BoosterReward(BoosterKind kind, int hours) : Reward
{
    public BoosterKind Kind => kind;
    public int Hours => hours;
    public override string Icon => kind == BoosterKind.Coins ? "coin" : "xp";
    public override UiText Text => (kind == BoosterKind.Coins ? RewardTexts.DoubleCoins : RewardTexts.DoubleExperience)
        .With(hours >= 48 ? RewardTexts.Days.Counted(hours / 24) : RewardTexts.Hours.Counted(hours));
    public override UiText Short => RewardTexts.DoubledFor.With(hours);
    public override void Claim() => BoostersHandler.Instance.AddBooster(kind, hours);
}

public sealed class CarReward(CarDesign design) : Reward
{
    public override bool IsOwned => SaveDataManager.SaveData.vehicleDataContainer.GetEntityData(CarsPrefabsContainer.IdOf(design)) is { isPurchased: true };

    /// <summary>The car itself, for a picture that turns.</summary>
    public StageProp Prop => new(design.Shape.Model) { Paint = design.Paint ?? design.Shape.Paint };

    public override string Icon => "car_key";
    public override Widget Picture(float size) => new ModelStage([Prop]).Sized(size * 1.7f, size * 1.2f);
    public override UiText Text => HudTexts.OnTheMap.With(design.Title);
    public override UiText Short => design.Title;

    public override void Claim() => VehiclesInGameHandler.SetPos(CarsPrefabsContainer.IdOf(design), CityScene.Plan);
}

public sealed class ClothReward(CharacterClothPrefabDataAsset item) : Reward
{
    public override bool IsOwned => ClothSaveDataContainer.IsUnlocked(item.ID);
    public override string Icon => item.Type is ClothType.Hat or ClothType.Head ? "crown" : "shirt";
    public override Widget Picture(float size) => new GarmentPicture([item.Prefab, .. People.Hero.Wears.Where(IsNeededWith)]).Sized(size * 1.5f, size * 1.3f);
    public override UiText Text => item.Title;
    public override UiText Short => item.Title;
    public override void Claim() => SaveDataManager.SaveData.ClothesSaveData.Unlock(item.ID);

    /// <summary>A beard comes with its head, which has hair; glasses by themselves are hardly more than a wire.</summary>
    private bool IsNeededWith(Garment piece) =>
        piece.Piece.StartsWith("hair_") && item.Type is ClothType.Head or ClothType.Glasses || piece.Piece.StartsWith("head_") && item.Type == ClothType.Glasses;
}

/// <summary>Sponsors keep their cards to themselves, but for those that he asks for.</summary>
public sealed class NoAdsReward : Reward
{
    public override string Icon => "ad";
    public override UiText Text => StoreTexts.NoSponsors;
    public override UiText Short => StoreTexts.NoSponsorsShort;
    public override void Claim() => SaveDataManager.SaveData.showAds = false;
}

public sealed class ExperienceReward(int experience) : Reward
{
    public override string Icon => "xp";
    public override UiText Text => RewardTexts.Experience.With(ExpManager.playerXp.Boosted(experience));
    public override UiText Short => $"{ExpManager.playerXp.Boosted(experience)}";
    public override void Claim() => ExpManager.AddXP(experience);
}

/// <summary>Opens the better half of a week's season ladder.</summary>
public sealed class VipTicketReward : Reward
{
    public override string Icon => "crown";
    public override UiText Text => SeasonTexts.Ticket;
    public override UiText Short => SeasonTexts.TicketShort;
    public override void Claim() => EconomySystem.AddOrvelPassVipTicket();
}
