namespace Vantor.Battle.Define;

/// <summary>How an entity leaves the field.</summary>
public enum E_DeathType
{
    None,
    Damage,
    Fall,
    Destroy,
}
