namespace Vantor.Battle.Define;

/// <summary>What a hit was.</summary>
public enum E_HitType
{
    Common,
    Skill,
    Crit,
    Sync,
    Miss,
    BuffDamage,
}
