/*
 * Shows the dials of a fight. The lasting widgets are made with the component and hung into the
 * game's HUD on the first frame, hidden. OnGameStart makes Show add bars and marks for the tanks
 * of this match, OnFrame refreshes them, and OnGameEnd makes Hide take them away. Clear can run
 * repeatedly, as it empties the lists it works through.
 */
using Engine.Audio;
using Engine.Rendering;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Navigation;

namespace Game.TankWars;

/// <summary>What a gunner has to know: his own health, who is left, where they are, and how hard he has hit them.</summary>
public sealed class TankWarsHud : Component
{
    private readonly Radar _radar = new();
    private readonly Compass _compass = new(static () => TankWarsGameManager.Instance?.View);
    private readonly Column _crews = new(8) { Across = Across.Start };
    private readonly ProgressBar _health = new(1, Theme.Accent, "heart") { Width = 300, Height = 42 };
    private readonly ProgressRing _power = new(62, "energy") { Colour = Theme.Danger };
    /// <summary>
    /// Assigned in the constructor, because a field initializer can't refer to other instance
    /// fields.
    /// </summary>
    private readonly Row _own;
    private readonly List<TankHealthbarController> _bars = [];
    private readonly List<Widget> _marks = [];

    public TankWarsHud() => _own = new Row(14) { _health, _power };

    private static TankWarsGameManager Match => TankWarsGameManager.Instance!;

    protected override void OnActivated()
    {
        TankWarsGameManager.OnGameStart += Show;
        TankWarsGameManager.OnGameEnd += Hide;
        TankCrewman.OnDamageTaken += VisualizeDamage;
    }

    protected override void OnDeactivated() => Clear();

    protected override void OnFirstFrame()
    {
        if (GameHud.Instance is not { } hud) return;
        hud[HudPlace.Minimap].Add(_radar);
        hud[HudPlace.Task].Add(_crews);
        hud[HudPlace.Top].Add(_compass);
        hud[HudPlace.Top].Add(_own);
        _radar.Visible = _compass.Visible = _own.Visible = false;
    }

    protected override void OnDestroyed()
    {
        _radar.Destroy();
        _crews.Destroy();
        _compass.Destroy();
        _own.Destroy();
    }

    protected override void OnFrame()
    {
        // The dials are visible only between Show and Hide, so this also guards Match.Player,
        // which needs a built match.
        if (!_own.Visible) return;
        var player = Match.Player;
        _health.Colour = player.Share < 0.35f ? Theme.Danger : Theme.Accent;
        _power.Visible = player.IsBoosted;
        _power.Value = player.BoostLeft / TankBooster.Duration;
        foreach (var bar in _bars) bar.UpdateHealthbar();
        // Marks are set anew each frame, so dead tanks and taken crates drop out simply by not
        // being marked again.
        _radar.Forget();
        _radar.Centre = player.Transform.DrawnPosition;
        foreach (var booster in Match.Boosters)
            _radar.Mark(booster.Transform.Position, booster.Heals ? Theme.Accent : Theme.Gold, 7);
        foreach (var tank in Match.Crewmen)
            if (tank != player && tank.IsAlive) _radar.Mark(tank.Transform.DrawnPosition, tank.IsEnemy ? Theme.Danger : Theme.Gem, 13);
    }

    private void Show()
    {
        Clear();
        ShowDials(true);
        // The player's own bar outlives the match, so only its controller is new. A fresh
        // controller starts from NaN, and since no share is less than that, the first value isn't
        // taken for a hit.
        _bars.Add(new(Match.Player, _health));
        foreach (var tank in Match.Crewmen)
        {
            if (tank == Match.Player) continue;
            var colour = tank.IsEnemy ? Theme.Danger : Theme.Gem;
            var bar = new ProgressBar(1, colour) { Width = 150, Height = 24 };
            _bars.Add(new(tank, bar));
            _crews.Add(new Column(1) { Across = Across.Start }.With(new Label(tank.Crew.Title, TextStyle.Hud with { Size = 18 }), bar));

            // A second bar for the same tank, to float above it, with a controller of its own:
            // four tanks make 1 + 3 * 2 = 7 controllers.
            var over = new ProgressBar(1, colour) { Width = 104, Height = 24 };
            _bars.Add(new(tank, over));
            // The place is worked out by a function, so the mark can follow the tank; it gives
            // null once the tank is dead or the match is over.
            var mark = new WorldMark(() => Match.GameStarted && !tank.IsDestroyed && tank.IsAlive ? tank.Transform.DrawnPosition + Vector3.UnitY * 3.6f : null)
            {
                VisibleTo = 90, FullSizeAt = 24, SmallestScale = 0.6f,
            };
            mark.Add(over);
            _marks.Add(mark);
            GameWindow.Canvas.Hud.Add(mark);
        }
    }

    private void Hide(bool playerWon)
    {
        ShowDials(false);
        Clear();
    }

    /// <summary>In a fight the strip needs the room of the level.</summary>
    private void ShowDials(bool on)
    {
        _radar.Visible = _compass.Visible = _own.Visible = on;
        if (GameHud.Instance is { } hud) hud.Level.Visible = !on;
    }

    private void Clear()
    {
        foreach (var mark in _marks) mark.Destroy();
        // Copied first, because destroying a child may change the collection being walked.
        foreach (var child in _crews.Children.ToArray()) child.Destroy();
        _marks.Clear();
        _bars.Clear();
    }

    private void VisualizeDamage(TankCrewman attacker, TankCrewman victim, float damage)
    {
        Tween.To(1, 0, 0.25f, flash => victim.Head.Model.Look.Flash = flash).For(victim);
        // The victim is asked about first, so a hit on the player shakes the view whoever fired.
        // Hits between other tanks give only the flash.
        if (victim == Match.Player)
        {
            Cameras.Shake(0.35f, 0.5f);
            Mixer.Main.PlayOnce(Sounds.HitMetal.Next(), 0.8f, 0.7f);
        }
        else if (attacker == Match.Player) Mixer.Main.PlayOnce(Sounds.HitMark, 0.7f, 1);
    }
}
