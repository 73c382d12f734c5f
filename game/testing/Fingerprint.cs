using System.Runtime.InteropServices;
using Engine.Physics;
using Game.Saves;

namespace Game.Testing;

/// <summary>One number for all that a play has come to: the same script gives the same number.</summary>
public static class Fingerprint
{
    public static string Take()
    {
        var hash = 14695981039346656037UL;
        foreach (var body in PhysicsWorld.Bodies)
        {
            Mix(body.Transform.Position);
            Mix(body.Transform.Rotation);
        }
        Mix(SaveDataManager.SaveData.Coins);
        Mix(Clock.Now);
        return hash.ToString("x16");

        void Mix<T>(T value) where T : unmanaged
        {
            foreach (var part in MemoryMarshal.AsBytes([value])) hash = (hash ^ part) * 1099511628211;
        }
    }
}
