/*
 * Lets two boxers fight under wills that obey the test, and checks damage, energy and states. A
 * test sets a wish on _red or _blue and runs frames, in which the boxer asks his will and acts on
 * it; some call TakeDamage directly to try only the one who is hit. The constructor enters both,
 * makes them opponents and puts them into Stance, so a test begins with two fresh boxers of 50
 * energy.
 */
using Game.Boxing;
using Game.Content;

namespace Tests.Game.Boxing;

public sealed class FightingTests : GameTest
{
    /// <summary>Does what the test says.</summary>
    private sealed class Puppet : IFightingWill
    {
        public bool Punches { get; set; }
        public bool IsCharging { get; set; }
        public bool WantsToBlock { get; set; }

        /// <summary>Punches push back: he steps in again.</summary>
        public Vector3 Walk(FightingCharacter me)
        {
            var way = me.Opponent!.Transform.Position - me.Transform.Position;
            // He steps in only between 1 and 2 m: at the starting gap of 1 he stands still, and at
            // 3.5, as in the punch into the air, he stays away.
            return way.Length() is > 1 and < 2 ? Vector3.Normalize(way) : Vector3.Zero;
        }

        /// <summary>
        /// Handing over the wish clears it, so Punches set once gives one punch, however many
        /// frames follow.
        /// </summary>
        public bool TakePunch(FightingCharacter me)
        {
            var wish = Punches;
            Punches = false;
            return wish;
        }
    }

    private static readonly FightingStyle Style = WithEnergy(50);

    private readonly Puppet _red = new(), _blue = new();
    private readonly FightingCharacter _attacker, _other;

    public FightingTests()
    {
        (_attacker, _other) = (Enter(_red), Enter(_blue));
        (_attacker.Opponent, _other.Opponent) = (_other, _attacker);
        _attacker.ResetSelf(new(0.5f, 0, 0), MathF.PI / 2);
        _other.ResetSelf(new(-0.5f, 0, 0), -MathF.PI / 2);
        _attacker.SetState(FightingState.Stance);
        _other.SetState(FightingState.Stance);
    }

    [Fact]
    public void Two_jabs_open_the_way_for_a_cross()
    {
        var taken = new List<AttackType>();
        _other.OnDamageTaken += (kind, _) => taken.Add(kind);
        // The same wish three times gives jab, jab and cross, which together take 33 of 100
        // health.
        for (var i = 0; i < 3; i++) Punch();
        Assert.Equal([AttackType.Jab, AttackType.Jab, AttackType.Cross], taken);
        Assert.Equal(67, _other.Health);

        _red.IsCharging = true;
        Frames(110, 1 / 60f);
        _red.IsCharging = false;
        Assert.Equal(AttackType.PowerPunch, taken[^1]);
        Assert.InRange(_attacker.Energy, 0, 1);
    }

    [Fact]
    public void Whoever_wants_to_punch_without_breath_is_told()
    {
        var told = 0;
        _attacker.OnOutOfBreath += () => told++;
        _red.Punches = true;
        Frames(1, 1 / 60f);
        Assert.Equal((0, FightingState.Punching), (told, _attacker.State));
        // Holding the charge for 140 frames spends the energy. SetState then brings him back to
        // Stance, where the next wish is refused and told within one frame.
        _red.IsCharging = true;
        Frames(140, 1 / 60f);
        _red.IsCharging = false;
        _attacker.SetState(FightingState.Stance);
        _red.Punches = true;
        Frames(1, 1 / 60f);
        Assert.Equal((1, FightingState.Stance), (told, _attacker.State));
    }

    [Fact]
    public void A_cross_needs_no_breath()
    {
        // Two boxers sharing _red would compete for one wish, since TakePunch clears it, so the
        // first goes before the weary one enters.
        _attacker.Object.Destroy();
        Frames(1);
        var weary = Enter(_red, WithEnergy(12));
        (weary.Opponent, _other.Opponent) = (_other, weary);
        weary.ResetSelf(new(0.5f, 0, 0), MathF.PI / 2);
        weary.SetState(FightingState.Stance);
        Punch();
        Punch();
        // Two jabs leave too little of the 12 to attack with, yet the cross that ends the series
        // still lands and brings the other to 67.
        Assert.False(weary.IsAbleToAttack);
        Punch();
        Assert.Equal((67f, true), (_other.Health, weary.Energy < 3));
    }

    [Fact]
    public void Whoever_charges_a_heavy_punch_stands_through_the_others()
    {
        var kinds = new List<AttackType>();
        _other.OnDamageTaken += (kind, _) => kinds.Add(kind);
        _red.IsCharging = true;
        Frames(20, 1 / 60f);
        for (var i = 0; i < 3; i++)
        {
            // Three hits of 9 leave 73 of 100, and the charge survives them: the single damage the
            // other takes is the PowerPunch.
            _attacker.TakeDamage(9, AttackType.Jab);
            Frames(10, 1 / 60f);
        }
        Frames(40, 1 / 60f);
        Assert.Equal((73f, AttackType.PowerPunch), (_attacker.Health, Assert.Single(kinds)));
    }

    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(0.4f, false)]
    public void A_guard_softens_and_a_late_one_parries(float guardUpFor, bool parries)
    {
        // A guarded 9 costs only 3, hence 97. Raised 6 frames before the hit, the guard parries
        // and he is Punching back; after 24 frames it merely blocks.
        _blue.WantsToBlock = true;
        Frames((int)(guardUpFor * 60), 1 / 60f);
        _other.TakeDamage(9, AttackType.Jab);
        Assert.Equal(97, _other.Health);
        Assert.Equal(parries ? FightingState.Punching : FightingState.Blocking, _other.State);
    }

    [Theory]
    [InlineData(0.2f, false)]
    [InlineData(0.9f, true)]
    public void A_guard_that_was_up_a_moment_ago_only_protects(float downFor, bool parries)
    {
        // Both times the guard is up for 3 frames at the hit, early enough to parry. After only 12
        // frames down it still earns no parry; after 54 it does.
        _blue.WantsToBlock = true;
        Frames(10, 1 / 60f);
        _blue.WantsToBlock = false;
        Frames((int)(downFor * 60), 1 / 60f);
        _blue.WantsToBlock = true;
        Frames(3, 1 / 60f);
        _other.TakeDamage(9, AttackType.Jab);
        Assert.Equal((97f, parries ? FightingState.Punching : FightingState.Blocking), (_other.Health, _other.State));
    }

    [Fact]
    public void A_parried_boxer_stands_open_for_the_answer()
    {
        _red.Punches = true;
        Frames(3, 1 / 60f);
        _blue.WantsToBlock = true;
        Frames(30, 1 / 60f);
        Assert.True(_attacker.IsStunned);
        Assert.Equal((100f, true), (_attacker.Health, _other.Health > 96));

        _blue.WantsToBlock = false;
        Frames(20, 1 / 60f);
        _blue.Punches = true;
        Frames(12, 1 / 60f);
        Assert.Equal(90, _attacker.Health);
    }

    [Fact]
    public void A_punch_into_the_air_costs_nothing_and_a_beaten_boxer_takes_no_more()
    {
        _attacker.ResetSelf(new(3, 0, 0), MathF.PI / 2);
        _attacker.SetState(FightingState.Stance);
        Punch();
        Assert.Equal((50f, 100f), (_attacker.Energy, _other.Health));

        var deaths = 0;
        // The event is static and would outlive the test, so the same Count is taken off again.
        // The second blow, 2 s after the first, must not raise another death.
        FightingCharacter.OnCharacterDeath += Count;
        _other.TakeDamage(500, AttackType.Cross);
        Frames(20, 0.1f);
        _other.TakeDamage(10, AttackType.Cross);
        FightingCharacter.OnCharacterDeath -= Count;
        Assert.Equal((1, 0f, FightingState.Lose), (deaths, _other.Health, _other.State));
        void Count(FightingCharacter beaten) => deaths++;
    }

    private static FightingStyle WithEnergy(float energy) =>
        new() { characterName = new("Somebody", "أحدهم"), Wears = Boxers.You.Wears, difficulty = AIFightingCharacterDifficulty.Medium, energy = energy };

    private static FightingCharacter Enter(IFightingWill will, FightingStyle? style = null) =>
        new SceneObject("Boxer").Add(new FightingCharacter { Style = style ?? Style, Will = will });

    private void Punch()
    {
        _red.Punches = true;
        Frames(45, 1 / 60f);
    }
}
