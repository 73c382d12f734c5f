using Engine.Animation;
using Game.Content;

namespace Game.Avatar;

/// <summary>Puts the hero's body, in its clothes, under his mesh root.</summary>
public sealed class PlayerSkinController : OrderableComponent
{
    private IPlayerController _player = null!;
    private SceneObject? _currentSkin;

    /// <summary>Carries the new body's animator.</summary>
    public event Action<Animator>? OnSkinChanged;

    public Outfit Outfit { get; set; } = People.Hero;
    public AnimatorGraph Movements { get; init; } = Content.Movements.Hero;
    public Animator? CurrentSkin { get; private set; }

    public override void OrderedAwake()
    {
        _player = Get<IPlayerController>()!;
        LoadSkin(Outfit);
    }

    /// <summary>Other clothes on the same body, in the middle of whatever it does.</summary>
    public void Dress(Outfit outfit)
    {
        if (outfit == Outfit || _currentSkin is null) return;
        Outfit = outfit;
        Person.Dress(_currentSkin, outfit);
    }

    public void LoadSkin(Outfit outfit)
    {
        Outfit = outfit;
        _currentSkin?.Destroy();
        _currentSkin = new SceneObject("Skin", _player.GetMeshRoot().Object);
        CurrentSkin = Person.Embody(_currentSkin, outfit, Movements);
        OnSkinChanged?.Invoke(CurrentSkin);
    }
}
