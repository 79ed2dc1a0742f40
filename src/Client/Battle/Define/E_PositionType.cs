namespace Vantor.Battle.Define;

/// <summary>How the new place of an entity is determined.</summary>
public enum E_PositionType
{
    /// <summary>The old place plus a given offset.</summary>
    ByAdd,
    /// <summary>A given place.</summary>
    ByOverlay,
    /// <summary>The place of another entity.</summary>
    ByEntity,
    /// <summary>A place on the way from one entity to another.</summary>
    ByEntityDir,
}
