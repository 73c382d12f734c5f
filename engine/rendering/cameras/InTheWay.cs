namespace Engine.Rendering;

/// <summary>
/// Lets things give way that stand between the camera and its subject, or right before the lens: a palm's trunk, a
/// lamp post, a passer-by, and the subject himself where there is no room behind him.
/// </summary>
internal static class InTheWay
{
    private const int FramesBetweenSearches = 6;
    /// <summary>Metres beyond the subject in which things still matter, measured from their middle; large ones as much farther away as they reach.</summary>
    private const float Margin = 5;
    /// <summary>Metres from the lens: where a thing begins to give way, and where nothing is left of it.</summary>
    private const float Clear = 1.5f, Gone = 0.4f;
    /// <summary>The subject itself stays whole for longer: it is what one wants to see.</summary>
    private const float OwnClear = 0.7f, OwnGone = 0.2f;
    /// <summary>So much sooner does it happen to what stands there for good: a tree's crown fills the picture long before the lens is in it.</summary>
    private const float Sooner = 1.2f;
    /// <summary>What the subject is in, or so little above, belongs to it: his car, the steps on which he stands.</summary>
    private const float Own = 0.3f;
    /// <summary>So near are people who have to do with him, such as an officer who seizes him.</summary>
    public const float Company = 1.1f;
    /// <summary>A little remains, so that one knows what one looks through.</summary>
    private const float Thinnest = 0.82f;
    private const float Thickness = 0.06f, Pace = 5;
    /// <summary>From his waist to his head.</summary>
    private static readonly Vector3 Torso = new(0, 0.6f, 0);

    private static readonly List<ModelInstance> Near = [], Thinned = [];
    private static int _untilSearch;

    public static void Thin(RenderWorld world, Vector3 eye, Vector3? subject, float seconds)
    {
        if (subject is { } target && --_untilSearch <= 0) Search(world, eye, Margin + Vector3.Distance(eye, target));
        var strength = Math.Clamp(world.Subject.Strength + (subject is null ? -Pace : Pace) * seconds, 0, Thinnest);
        world.Subject = (subject ?? world.Subject.Place, strength);
        Thinned.Clear();
        foreach (var thing in Near)
            if (thing is { SeenThrough: > 0, Carrier: not null }) Thinned.Add(thing);
        for (var i = Near.Count - 1; i >= 0; i--)
        {
            var thing = Near[i];
            if (thing.World is null)
            {
                thing.SeenThrough = 0;
                Near.RemoveAt(i);
                continue;
            }
            var wanted = subject is { } shown ? MathF.Max(Wanted(thing, eye, shown), OfItsCar(thing)) : 0;
            thing.SeenThrough = Math.Clamp(wanted, thing.SeenThrough - Pace * seconds, thing.SeenThrough + Pace * seconds);
        }
    }

    private static void Search(RenderWorld world, Vector3 eye, float reach)
    {
        _untilSearch = FramesBetweenSearches;
        Near.RemoveAll(static thing => thing.SeenThrough == 0);
        foreach (var thing in world.Moving.Concat(world.Still))
            if ((thing.Bulk.Length > 0 || thing.Carrier?.Parent is not null) && thing.SeenThrough == 0 && Vector3.Distance(thing.Carrier?.Position ?? thing.Pose.Translation, eye) < reach + (thing.IsLarge ? thing.Model.Bounds.Radius : 0))
                Near.Add(thing);
    }

    /// <summary>Whoever sits in a car, and whatever lies on it, gives way with it.</summary>
    private static float OfItsCar(ModelInstance thing)
    {
        var most = 0f;
        foreach (var other in Thinned)
            if (IsPartOf(thing.Carrier?.Parent, other.Carrier!)) most = MathF.Max(most, other.SeenThrough);
        return most;

        static bool IsPartOf(Transform? part, Transform whole)
        {
            while (part is not null && part != whole) part = part.Parent;
            return part is not null;
        }
    }

    private static float Wanted(ModelInstance thing, Vector3 eye, Vector3 subject)
    {
        // Its pose is that of the last picture, and not each frame becomes one.
        if (!thing.Still) thing.FollowCarrier();
        if (!Matrix4x4.Invert(thing.Pose, out var toThing)) return 0;
        var (from, to) = (Vector3.Transform(eye, toThing), Vector3.Transform(subject, toThing));
        var (nearest, hides, isOwn) = (float.MaxValue, false, false);
        foreach (var box in thing.Bulk)
        {
            nearest = MathF.Min(nearest, Vector3.Distance(from, Vector3.Clamp(from, box.Low, box.High)));
            var away = to - Vector3.Clamp(to, box.Low, box.High);
            isOwn |= thing.Bones is null ? away is { X: 0, Z: 0, Y: < Own and > -Own } : away.Length() < Company;
            hides |= box.Grown(Thickness).Meets(from, to);
        }
        if (isOwn && !thing.Still) return 1 - Math.Clamp((nearest - OwnGone) / (OwnClear - OwnGone), 0, 1);
        // Nobody bumps into its awnings and trees, but they hide him as well. A jar right before his legs doesn't.
        if (thing.IsLarge) return hides || thing.Model.Hides(from, to) || thing.Model.Hides(from, (from + to - Torso) / 2) ? Thinnest : 0;
        return MathF.Max(hides && !isOwn ? Thinnest : 0, 1 - Math.Clamp((nearest - Gone - (thing.Still ? Sooner : 0)) / (Clear - Gone), 0, 1));
    }
}
