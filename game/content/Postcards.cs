using Game.Avatar;

namespace Game.Content;

/// <summary>The views of the town that wander by behind the start panel.</summary>
public static class Postcards
{
    public static readonly Postcard[] All =
    [
        // The title stands in the middle above, the buttons below: what is to be seen lies beside them.
        new(new(-352, 13, 353), new(-396, 8, 348), LookAt: new(-486, 9, 286)),
        new(new(206, 6, 347), new(192, 5, 345), LookAt: new(150, 4, 332)),
        new(new(-25, 7, 213), new(-20, 8.5f, 220), LookAt: new(-52, 10, 217)),
        new(new(-75, 27, 352), new(-35, 22, 348), LookAt: new(-150, 6, 255)),
        new(new(-430, 30, 330), new(-380, 24, 335), LookAt: new(-290, 4, 215)),
    ];
}
