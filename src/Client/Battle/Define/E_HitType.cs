namespace Vantor.Battle.Define;

/// <summary>The kinds of hits.</summary>
public enum E_HitType
{
    Common,
    Skill,
    Crit,
    /// <summary>Only the health bar changes.</summary>
    Sync,
    Miss,
    /// <summary>Damage or healing by something other than an attack, such as a buff.</summary>
    BuffDamage,
}
