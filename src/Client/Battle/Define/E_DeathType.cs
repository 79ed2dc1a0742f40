namespace Vantor.Battle.Define;

/// <summary>How someone leaves the field.</summary>
public enum E_DeathType
{
    None,
    Damage,
    Fall,
    Destroy,
}
