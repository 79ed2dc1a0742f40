namespace Vantor.BattleEngine;

/// <summary>How a change of health is shown.</summary>
internal enum HitKind
{
    Common,
    Skill,
    Crit,
    /// <summary>Only the bar moves.</summary>
    Silent,
    Miss,
    /// <summary>By a buff.</summary>
    Buff,
}
