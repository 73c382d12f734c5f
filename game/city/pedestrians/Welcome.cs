/*
 * Lets up to three people at work turn their eyes to a hero on foot, and now and then a seller
 * among them call out. Each frame OnFrame first drops those who are gone or too far, then adds
 * newcomers from PeopleAtWork.Near in the order of that list, not by distance, and then aims all
 * of them at the hero's head.
 */
using Game.Avatar;
using Game.Content;
using Game.Vehicles;

namespace Game.City;

/// <summary>The person nearest to the hero looks up at him, and sellers call out.</summary>
public sealed class Welcome : Component
{
    /// <summary>
    /// The gap between the two distances stops flicker: at 6 metres he goes on looking, but does
    /// not begin to.
    /// </summary>
    private const float NoticedWithin = 5.5f, ForgottenBeyond = 7.5f, SecondsBetweenCalls = 14;
    private const int AtOnce = 3;

    private readonly List<PersonAtWork> _looking = [];
    private double _called = double.NegativeInfinity;
    /// <summary>
    /// The last seller who called is passed over, so a lone seller calls once and waits until
    /// another has called.
    /// </summary>
    private PersonAtWork? _caller;

    protected override void OnFrame()
    {
        if (PeopleAtWork.Instance is not { } people) return;
        var onFoot = EnterExitPlayer.instance?.inVehicle is null;
        if (PlayerController.Instance is not { } hero || !onFoot)
        {
            Forget(static _ => true);
            return;
        }
        var feet = hero.Transform.Position;
        Forget(somebody => !somebody.IsThere || Vector3.Distance(somebody.Feet, feet) > ForgottenBeyond);
        foreach (var somebody in people.Near)
            if (_looking.Count < AtOnce && Notices(somebody, feet) && !_looking.Contains(somebody)) _looking.Add(somebody);
        foreach (var somebody in _looking) somebody.LookAt(feet + Vector3.UnitY * 1.6f, Object);
        if (Clock.Now > _called + SecondsBetweenCalls && _looking.Find(somebody => somebody.Sells && somebody != _caller) is { } seller) Call(seller);
    }

    /// <summary>He doesn't turn round for every passer-by.</summary>
    private static bool Notices(PersonAtWork somebody, Vector3 hero)
    {
        var way = (hero - somebody.Feet) with { Y = 0 };
        // The lower bound keeps Normalize away from a vector of almost no length. A product above
        // 0.4 means within about 66 degrees of where he faces.
        return somebody.IsThere && way.LengthSquared() is > 0.1f and < NoticedWithin * NoticedWithin && Vector3.Dot(Vector3.Normalize(way), somebody.Facing) > 0.4f;
    }

    private void Forget(Predicate<PersonAtWork> isGone)
    {
        for (var i = _looking.Count - 1; i >= 0; i--)
        {
            if (!isGone(_looking[i])) continue;
            _looking[i].LookAway();
            _looking.RemoveAt(i);
        }
    }

    private void Call(PersonAtWork seller)
    {
        (_called, _caller) = (Clock.Now, seller);
        // The words stay readable for at least ShortestLine, even if the voice is shorter.
        var seconds = MathF.Max(Speech.ShortestLine, seller.Call());
        Speech.Show(() => seller.IsThere ? seller.Head : null, SmallTalk.Calls[Chance.Looks.Next(SmallTalk.Calls.Length)], Speech.HeardFrom, seconds);
    }
}
