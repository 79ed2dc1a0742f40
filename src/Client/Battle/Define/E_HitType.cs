namespace Vantor.Battle.Define;

/// <summary>The kinds of hits.</summary>
public enum E_HitType
{
    Common,
    Skill,
    Crit,
    Sync,
    Miss,
    BuffDamage,
}
