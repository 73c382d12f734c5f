using Game.City;

namespace Game.Content;

public static class Police
{
    public static CopSystemSharedSettings CopSystemSharedSettings { get; } = new();
}
