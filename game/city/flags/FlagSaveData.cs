/*
 * Saved state of one flag, matched to FlagElement by id.
 */
namespace Game.City;

public sealed class FlagSaveData
{
    public EntityId id = new();
    public bool flagCaptured;
}
