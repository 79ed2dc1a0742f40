namespace Vantor.Battle.Define;

/// <summary>How a new place is found.</summary>
public enum E_PositionType
{
    /// <summary>The old one, and as much further.</summary>
    ByAdd,
    /// <summary>It is given.</summary>
    ByOverlay,
    /// <summary>Where someone else is.</summary>
    ByEntity,
    /// <summary>On the way from someone to someone else.</summary>
    ByEntityDir,
}
