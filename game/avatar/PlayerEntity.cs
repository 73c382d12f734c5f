using Game.Saves;

namespace Game.Avatar;

/// <summary>The hero as the saved game knows him.</summary>
public sealed class PlayerEntity : EntityBase
{
    public static PlayerEntity? Instance { get => field.Alive(); private set; }

    public PlayerData Data => SaveDataManager.SaveData.playerData ??= new PlayerData { id = id };

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
    }
}
