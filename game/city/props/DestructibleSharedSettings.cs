using Game.Progression;

namespace Game.City;

public enum DestructibleSize { Small = 0, Medium = 1, Large = 2, VeryLarge = 3 }

/// <summary>What it takes to break things of each size, and what they pay.</summary>
public static class DestructibleSharedSettings
{
    private static readonly float[] RequiredForces = [1, 3, 5, 10], Masses = [6, 14, 30, 60];

    public static float GetResetTransformDelay() => 5;

    /// <summary>Metres a second at which something has to hit it.</summary>
    public static float GetRequiredForce(DestructibleSize size) => RequiredForces[(int)size];

    /// <summary>Kilograms: less than in life, so that no lamp post stops a car.</summary>
    public static float GetMass(DestructibleSize size) => Masses[(int)size];

    public static int GetCoinReward(DestructibleSize size)
    {
        var pay = ResourcesContainerAsset.Instance;
        return size switch
        {
            DestructibleSize.Small => pay.smallDestructablesCoinsReward,
            DestructibleSize.Medium => pay.mediumDestructablesCoinsReward,
            DestructibleSize.Large => pay.largeDestructablesCoinsReward,
            _ => pay.varyLargeDestructablesCoinsReward,
        };
    }

    public static int GetExpReward(DestructibleSize size)
    {
        var pay = ResourcesContainerAsset.Instance;
        return size switch
        {
            DestructibleSize.Small => pay.smallDestructablesExpReward,
            DestructibleSize.Medium => pay.mediumDestructablesExpReward,
            DestructibleSize.Large => pay.largeDestructablesExpReward,
            _ => pay.varyLargeDestructablesExpReward,
        };
    }
}
