namespace Vantor.Battle.Define;

/// <summary>How an entity leaves the field.</summary>
public enum E_DeathType
{
    None,
    Damage,
    /// <summary>The entity drops with its island, whose player has lost or left.</summary>
    Fall,
    /// <summary>The entity leaves the field without having been beaten.</summary>
    Destroy,
}
