namespace Game.Vehicles;

/// <summary>What turns the wheels, and what one hears: revolutions follow the wheels, or the pedal while the clutch is open.</summary>
public sealed class CarEngine
{
    private AnimationCurve _torque = new((0, 0));

    public float maxEngineTorque { get; set; } = 300;
    public float maxEngineTorqueAtRPM { get; set; } = 5000;
    public float minEngineRPM { get; set; } = 900;
    public float maxEngineRPM { get; set; } = 7000;
    /// <summary>Seconds in which the revolutions follow the pedal.</summary>
    public float engineInertia { get; set; } = 0.15f;
    public float engineRPM { get; private set; }
    public bool engineRunning { get; set; }

    /// <summary>The rev limiter holds the fuel back.</summary>
    public bool cutGas { get; private set; }

    /// <summary>Newton metres now, at full throttle.</summary>
    public float Torque => _torque.Evaluate(engineRPM);

    /// <summary>To be called after a change of the torque values.</summary>
    public void CreateEngineCurve() => _torque = new AnimationCurve(
        (minEngineRPM, maxEngineTorque * 0.75f), (maxEngineTorqueAtRPM, maxEngineTorque), (maxEngineRPM, maxEngineTorque * 0.8f));

    /// <param name="clutch">1 is open: the engine revs by itself.</param>
    /// <param name="drivenRpm">What the wheels would turn the engine at in the present gear.</param>
    public void Step(float throttle, float clutch, float drivenRpm, float time)
    {
        var free = float.Lerp(minEngineRPM, maxEngineRPM, throttle);
        var target = engineRunning ? float.Lerp(MathF.Max(drivenRpm, minEngineRPM), free, clutch) : 0;
        var follows = 1 - MathF.Exp(-time / (Math.Clamp(engineInertia, 0.02f, 0.4f) * (1 + clutch / 5)));
        engineRPM = Math.Clamp(float.Lerp(engineRPM, target, follows), 0, maxEngineRPM + 300);
        if (engineRPM >= maxEngineRPM) cutGas = true;
        else if (engineRPM < maxEngineRPM * 0.975f) cutGas = false;
    }
}
