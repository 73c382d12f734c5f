using System.Numerics;
using Game.Foundation;

namespace Game.Content;

/// <summary>The views of the town that wander by behind the start panel.</summary>
public static class Postcards
{
    public static readonly Postcard[] All =
    [
        new(new(-470, 16, 372), new(-500, 24, 320), LookAt: new(-562, 14, 352)),
        new(new(-84, 11, 181), new(-112, 8, 185), LookAt: new(-190, 5, 212)),
        new(new(-430, 30, 330), new(-380, 24, 335), LookAt: new(-290, 4, 215)),
    ];
}
