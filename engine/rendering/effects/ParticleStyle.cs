namespace Engine.Rendering;

/// <summary>From one value to another, drawn by lot for each particle.</summary>
public readonly record struct LotRange(float Low, float High)
{
    public static implicit operator LotRange(float value) => new(value, value);
    public static implicit operator LotRange((float Low, float High) span) => new(span.Low, span.High);
    public float Draw(Random random) => Low + (High - Low) * random.NextSingle();
}

/// <summary>How one kind of particle looks and flies. Plain data: keep it with the game's content.</summary>
/// <remarks>Colours are palette names or "#RRGGBB"; curves are given at even steps over the particle's life.</remarks>
public sealed record ParticleStyle
{
    public Sprite Sprite { get; init; } = Sprite.Puff;
    /// <summary>Flies this model in place of a sprite: coins, splinters.</summary>
    public string? Model { get; init; }

    public float Rate { get; init; } = 20;
    public int MostAtOnce { get; init; } = 200;
    public LotRange Life { get; init; } = 1;
    public LotRange Size { get; init; } = 0.3f;
    public float[] SizeOverLife { get; init; } = [1];

    public string[] Colours { get; init; } = ["white"];
    /// <summary>True: each particle takes one of the colours. False: all run through them.</summary>
    public bool ColourByLot { get; init; }
    public float[] Opacity { get; init; } = [1, 0];
    /// <summary>1 adds light to what is behind, 0 covers it.</summary>
    public float Shine { get; init; }
    public bool LitByDay { get; init; } = true;

    /// <summary>Start speed along the emitter's up direction, and the half angle of the cone in radians.</summary>
    public LotRange Speed { get; init; } = 1;
    public float Spread { get; init; } = 0.4f;
    /// <summary>Half the size of the box in which particles appear.</summary>
    public Vector3 Room { get; init; }
    /// <summary>Share of the emitter's own movement that particles take along.</summary>
    public float Inherit { get; init; }
    public float Gravity { get; init; }
    /// <summary>Share of the speed lost to the air each second.</summary>
    public float Drag { get; init; }
    public LotRange Spin { get; init; }
    /// <summary>Sparks, and lines of the sprite Band: length grows with speed, in metres for each metre a second.</summary>
    public float Stretch { get; init; }
    /// <summary>Paper and leaves: turns over in all directions.</summary>
    public bool Tumbles { get; init; }
    /// <summary>Share of speed kept when it meets the emitter's floor. Below 0 it falls through.</summary>
    public float Bounce { get; init; } = -1;
}
