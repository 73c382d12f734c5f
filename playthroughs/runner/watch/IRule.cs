namespace Playthroughs;

/// <summary>What always holds, whatever a script asks for. A play that breaks it ends.</summary>
internal interface IRule
{
    /// <summary>Comes after each frame. What is wrong, for whoever reads the play's log; none while all is well.</summary>
    /// <param name="seconds">What the frame covered.</param>
    string? Look(float seconds);
}
