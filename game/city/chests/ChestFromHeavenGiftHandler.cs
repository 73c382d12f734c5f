using Engine;
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Foundation;
using Game.Progression;
using Game.Services;

namespace Game.City;

/// <summary>Gives the player something to wear that he does not have yet, and shows it to him.</summary>
public sealed class ChestFromHeavenGiftHandler : Component
{
    private const float ShowGiftScreenDelay = 1.2f;

    private Screen? _panel;

    public static bool IsClothGiftAvailable() => ClothDataAssetsContainer.Instance?.GetAllLockedItems().Count > 0;

    protected override void OnActivated() => ChestFromHeaven_SpawnedChestBehaviour.OnChestFromHeavenGiftRequest += Give;

    protected override void OnDeactivated()
    {
        ChestFromHeaven_SpawnedChestBehaviour.OnChestFromHeavenGiftRequest -= Give;
        TimeControl.Pause.Release(this);
        _panel?.Destroy();
        _panel = null;
    }

    private void Give()
    {
        if (ClothDataAssetsContainer.Instance?.GetAllLockedItems() is not { Count: > 0 } locked) return;
        var item = locked[Random.Shared.Next(locked.Count)];
        SaveDataManager.SaveData.ClothesSaveData.Unlock(item.ID);
        Events.Design.Chests.ChestFromHeavenSpawned(item.DisplayName);
        After(ShowGiftScreenDelay, () => Show(item));
    }

    private void Show(CharacterClothPrefabDataAsset item)
    {
        TimeControl.Pause.Take(this);
        Mixer.Main.PlayOnce(Sounds.Achievement);
        var thanks = new Button(TreasureTexts.Thanks, HideScreen, icon: "shirt") { Beckons = true };
        _panel = new Screen { Name = "gift", FirstFocus = thanks, OnBack = HideScreen };
        var rays = new Icon("rays", 210) { Plain = true, Tint = Theme.Gold };
        Tween.To(0, MathF.Tau, 40, turn => rays.Turn = turn).With(Eases.Linear).InRealTime().For(rays);
        _panel.Add(new Frame(TreasureTexts.FromHeaven, icon: "gift")
        {
            new Widget { rays.At(Anchor.Centre), new Icon(item.Type is ClothType.Hat or ClothType.Head ? "crown" : "shirt", 130).At(Anchor.Centre) }.Sized(420, 210),
            new Label(item.Title, TextStyle.Heading) { Align = TextAlign.Centre },
            new Label(TreasureTexts.WaitsInTheShop.With(item.Title)) { Wraps = true, Align = TextAlign.Centre },
            thanks,
        }.Sized(540).At(Anchor.Centre));
        GameWindow.Canvas.Screens.Add(_panel);
        _panel.Open();
    }

    private void HideScreen()
    {
        TimeControl.Pause.Release(this);
        _panel?.Close(() =>
        {
            _panel.Destroy();
            _panel = null;
        });
    }
}
