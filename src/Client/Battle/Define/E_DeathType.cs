namespace Vantor.Battle.Define;

/// <summary>How an entity leaves the field.</summary>
public enum E_DeathType
{
    None,
    Damage,
    /// <summary>The entity's island is destroyed.</summary>
    Fall,
    /// <summary>The entity leaves the field without having been beaten.</summary>
    Destroy,
}
