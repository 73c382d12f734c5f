using Game.Avatar;
using Game.Foundation;

namespace Game.Content;

/// <summary>The views of the town that wander by behind the start panel.</summary>
public static class Postcards
{
    public static readonly Postcard[] All =
    [
        new(new(-470, 16, 372), new(-500, 24, 320), LookAt: new(-562, 14, 352)),
        new(new(206, 6, 347), new(192, 5, 345), LookAt: new(150, 4, 332)),
        new(new(-25, 7, 213), new(-20, 8.5f, 220), LookAt: new(-44, 10, 234)),
        new(new(-430, 30, 330), new(-380, 24, 335), LookAt: new(-290, 4, 215)),
    ];
}
