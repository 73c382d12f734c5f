using Engine;
using Game.Foundation;

namespace Game.Avatar;

/// <summary>The hero as the saved game knows him.</summary>
public sealed class PlayerEntity : EntityBase
{
    private static PlayerEntity? _instance;

    public static PlayerEntity? Instance => _instance.Alive();

    public PlayerData Data => SaveDataManager.SaveData.playerData ??= new PlayerData { id = id };

    protected override void OnCreated()
    {
        base.OnCreated();
        _instance = this;
    }
}
