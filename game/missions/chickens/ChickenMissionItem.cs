using Engine.Animation;
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Ads;
using Game.Avatar;
using Game.Content;
using Game.Navigation;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>A keeper with an empty cage. He asks the hero when he comes by, and waits beside the cage until all his chickens are back.</summary>
public sealed class ChickenMissionItem : MissionItem
{
    private const float Beside = 3.2f, GoneBeyond = 45;
    private static readonly Vector3 CageBeside = new(1.25f, 0, 0.1f);

    /// <summary>How high the hens stand in their cage.</summary>
    private const float Straw = 0.135f;

    /// <summary>Floor, roof and four sides: it keeps the hens in, and others out.</summary>
    private static readonly BoxesCollider.Box[] Bars =
    [
        new(new(0, Straw / 2, 0), new(1.3f, Straw, 1)), new(new(0, 0.96f, 0), new(1.3f, 0.07f, 1)),
        new(new(0, 0.5f, 0.5f), new(1.3f, 0.9f, 0.07f)), new(new(0, 0.5f, -0.5f), new(1.3f, 0.9f, 0.07f)),
        new(new(0.65f, 0.5f, 0), new(0.07f, 0.9f, 1)), new(new(-0.65f, 0.5f, 0), new(0.07f, 0.9f, 1)),
    ];

    private Animator _body = null!;
    private SceneObject _sign = null!;
    private MiniMapItem _onMap = null!;
    private bool _isDone;

    public required ChickenMission Mission { get; init; }
    public required ChickenMissionOrientation Spot { get; init; }
    public override JobKind Kind => JobKind.Chicken;
    public override bool IsInUse => Mission.Keeper == this;
    public override bool IsOffered => !_isDone && base.IsOffered;
    public override bool IsFor(EposideType goal) => goal == EposideType.ChickensCaught && !Mission.IsGolden;

    /// <summary>Those of this run, also when they are caught or caged.</summary>
    public List<Chicken> Chickens { get; } = [];
    public Transform CageInside { get; private set; } = null!;

    public static ChickenMissionItem Build(ChickenMission mission, ChickenMissionOrientation spot, SceneObject holder)
    {
        var keeper = new SceneObject("Chicken keeper", holder);
        keeper.Transform.Place(Room.StandingNear(spot.Position), spot.Rotation);
        return keeper.Add(new ChickenMissionItem { Mission = mission, Spot = spot });
    }

    public void LetOut()
    {
        // What is hidden from now on stays behind: not he, his cage and his chickens.
        Transform.SetParent(null);
        _sign.Active = false;
        // However far the player strays, he finds the way back.
        _onMap.StaysInSight = true;
        // None gets lost in a parked car.
        foreach (var place in Spot.ChickenSpawnPositions) Chickens.Add(new SceneObject("Chicken").At(Room.StandingNear(place), Chance.Rules.NextSingle() * MathF.Tau).Add(new Chicken { IsGolden = Mission.IsGolden }));
        _body.Parameters.Trigger("Point");
    }

    public void SetAllChickensInteractable(bool state)
    {
        foreach (var chicken in Chickens) chicken.SetInteractable(state);
    }

    public bool IsBeside(Vector3 hero) => Vector3.DistanceSquared(hero, Transform.ToWorld(CageBeside / 2)) < Beside * Beside;

    /// <summary>He stays with his chickens until the player doesn't see him go.</summary>
    public void Leave(bool isHappy)
    {
        _isDone = true;
        _sign.Active = _onMap.Enabled = false;
        _body.Parameters.Trigger(isHappy ? "Laugh" : "Shrug");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.Layer = GameLayers.Character;
        _body = Person.Embody(Object, Mission.IsGolden ? People.Merchant : People.Fisherman, Movements.Townsfolk);
        Object.Add(new CapsuleCollider { Radius = 0.28f, Height = 1.75f, Center = new(0, 0.875f, 0), Surface = Surface.Flesh });
        var cage = new SceneObject("Cage", Object);
        cage.Transform.LocalPosition = CageBeside;
        cage.Add(new ModelRenderer("goods/chicken_cage"));
        cage.Layer = GameLayers.Prop;
        cage.Add(new BoxesCollider { Boxes = Bars, Surface = Surface.Wood });
        CageInside = new SceneObject("Inside", cage).Transform;
        CageInside.LocalPosition = Vector3.UnitY * Straw;
        _sign = new SceneObject("Sign", Object);
        _sign.Add(new ModelRenderer("goods/marker_arrow")).Look.Paint = Colours.Linear(Mission.IsGolden ? "ui_gold" : "ui_primary");
        _sign.Add(new MissionObjectAnimator { yOffset = 2.9f });
        var icon = Mission.IsGolden ? "chicken_golden" : "chicken";
        _onMap = Object.Add(new MiniMapItem { Icon = icon, Colour = Mission.IsGolden ? Theme.Gold : Theme.Primary, Title = Mission.Title });
        Object.Add(new StreetOffer
        {
            Title = Mission.Title, Text = Mission.Request, Icon = icon, IsGolden = Mission.IsGolden,
            IsOpen = () => !_isDone && Mission.Keeper is null, Accepted = Accept,
        });
    }

    protected override void OnFrame()
    {
        if (!_isDone || Vector3.Distance(Cameras.View.Position, Transform.Position) < GoneBeyond) return;
        foreach (var chicken in Chickens) chicken.Object.Destroy();
        Object.Destroy();
        Spot.IsReserved = false;
        // Another keeper's luck runs out meanwhile.
        Mission.TopUp();
    }

    private void Accept()
    {
        if (!Mission.IsGolden) Mission.Begin(this);
        else RewardedAdsSystem.Instance.ShowRewardedAd("Started Golden Chicken Mission", watched =>
        {
            if (watched && !IsDestroyed) Mission.Begin(this);
        });
    }
}
