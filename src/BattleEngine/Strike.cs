namespace Vantor.BattleEngine;

/// <summary>An attack that has begun, with the targets that it will hit. Healing skills count as attacks, too.</summary>
internal sealed class Strike
{
    public const int MaxTargets = 20;

    /// <summary>The value in <see cref="TimesUntilHit"/> of a target that has been hit.</summary>
    public const int AlreadyHit = -1;

    public readonly Unit[] Targets = new Unit[MaxTargets];
    /// <summary>Milliseconds until each target is hit; then <see cref="AlreadyHit"/>.</summary>
    public readonly int[] TimesUntilHit = new int[MaxTargets];

    public int TargetCount { get; set; }

    /// <summary>Milliseconds until the hit or the shot. Until then, the attack can be interrupted.</summary>
    public int PrepareTimeLeft { get; set; }

    /// <summary>The unit that attacks, from either side of the battle.</summary>
    public Unit Attacker { get; set; } = null!;

    public Skill Skill { get; set; } = null!;

    /// <summary>Damage or healing of the attack, before the targets' defence.</summary>
    public long Power { get; set; }
}
