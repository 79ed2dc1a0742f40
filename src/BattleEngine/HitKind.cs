namespace Vantor.BattleEngine;

/// <summary>How the client shows a change of health.</summary>
internal enum HitKind
{
    /// <summary>A basic attack.</summary>
    Common,
    Skill,
    Crit,
    /// <summary>Only the health bar changes.</summary>
    Silent,
    Miss,
    /// <summary>The change comes from a buff.</summary>
    Buff,
}
