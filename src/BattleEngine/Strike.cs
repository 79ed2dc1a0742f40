namespace Vantor.BattleEngine;

/// <summary>An attack that has begun, with the targets that it will hit.</summary>
internal sealed class Strike
{
    public const int MaxTargets = 20;

    // Values of TimesUntilHit for a target that has lost health, and for one that has also fallen or got the skill's buffs.
    public const int Hit = -1;
    public const int Finished = -2;

    public readonly Unit[] Targets = new Unit[MaxTargets];
    /// <summary>Milliseconds until each target is hit; then <see cref="Hit"/>, and at last <see cref="Finished"/>.</summary>
    public readonly int[] TimesUntilHit = new int[MaxTargets];

    public int TargetCount { get; set; }

    /// <summary>Milliseconds until the striker has struck or shot. Until then, the attack can be interrupted.</summary>
    public int PrepareTimeLeft { get; set; }

    public Unit Striker { get; set; } = null!;

    public Skill Skill { get; set; } = null!;

    /// <summary>Strength of the attack, before the targets' defence.</summary>
    public long Power { get; set; }
}
