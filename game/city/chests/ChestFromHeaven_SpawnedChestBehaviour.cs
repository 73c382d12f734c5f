/*
 * Drops a chest straight towards a given point at growing speed, then lets a TreasureChest show
 * the opening and pay out. Nothing moves until SmackToTarget hands over the destination and the
 * film; from then on OnFrame moves it until Land runs once. Land settles what lies inside before
 * it calls OpenFor, because both the film and Pay read HoldsClothes.
 */
using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Progression;

namespace Game.City;

/// <summary>A chest that falls, lands with a thud, and opens.</summary>
public sealed class ChestFromHeaven_SpawnedChestBehaviour : Component
{
    private const float MaxSpeed = 30, FallDuration = 1.1f, ClothesShare = 0.4f;

    private readonly AnimationCurve _fallCurve = new((0, 0.15f), (1, 1));
    private TreasureChest _chest = null!;
    private ParticleEmitter _dust = null!;
    private Cutscene? _film;
    private Vector3 _destination;
    private float _time;

    /// <summary>It holds something to wear.</summary>
    public static Signal OnChestFromHeavenGiftRequest { get; set; } = new();

    public bool HasLanded { get; private set; }

    public void SmackToTarget(Vector3 destination, Cutscene film) => (_destination, _film) = (destination, film);

    protected override void OnCreated()
    {
        _chest = Object.Add<TreasureChest>();
        _dust = new SceneObject("Dust", Object).Add(new ParticleEmitter(ParticleStyles.SandDust with { Rate = 0 }));
    }

    protected override void OnFrame()
    {
        if (_film is null || HasLanded) return;
        _time += Clock.FrameTime;
        _chest.Glitter();
        var away = _destination - Transform.Position;
        // Speed grows along the curve from 30 * 0.15 = 4.5 a second to the full 30 after 1.1
        // seconds.
        var step = MaxSpeed * _fallCurve.Evaluate(_time / FallDuration) * Clock.FrameTime;
        // Landing once the step covers what is left prevents overshooting, and keeps a zero vector
        // out of Normalize.
        if (step >= away.Length()) Land();
        else Transform.Position += Vector3.Normalize(away) * step;
    }

    private void Land()
    {
        HasLanded = true;
        Transform.Position = _destination;
        Mixer.Main.PlayOnce(Sounds.ChestFall);
        Cameras.Shake(0.4f, 0.5f);
        _dust.Emit(30, _destination + Vector3.UnitY * 0.2f, Vector3.UnitY);
        _chest.Glitter();
        // Clothes are asked for only when the draw falls below 0.4; if none are available, it
        // holds coins.
        _chest.HoldsClothes = Chance.Rules.NextSingle() < ClothesShare && ChestFromHeavenGiftHandler.IsClothGiftAvailable();
        // OpenFor keeps Pay and calls it late in the film, or when the game quits before that.
        if (!_chest.OpenFor("Spawned Chest From Heaven", Pay, _film)) Object.Destroy();
    }

    private void Pay()
    {
        if (_chest.HoldsClothes)
        {
            OnChestFromHeavenGiftRequest.Invoke();
            return;
        }
        var balance = ResourcesContainerAsset.Instance;
        ChestPay.Burst(Transform.Position, balance.fromHeavenChestCoinsRewardMin, balance.fromHeavenChestCoinsRewardMax);
    }
}
