namespace Vantor.Battle.Define;

/// <summary>How the new position of an entity is determined.</summary>
public enum E_PositionType
{
    /// <summary>The old position plus a given offset.</summary>
    ByAdd,
    /// <summary>A given position.</summary>
    ByOverlay,
    /// <summary>The position of another entity.</summary>
    ByEntity,
    /// <summary>A position on the way from one entity to another.</summary>
    ByEntityDir,
}
