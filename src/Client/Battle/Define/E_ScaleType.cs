namespace Vantor.Battle.Define;

/// <summary>How the new size of an entity is determined.</summary>
public enum E_ScaleType
{
    /// <summary>The old size multiplied by a given factor.</summary>
    ByRatio,
    /// <summary>A given size.</summary>
    ByVector3,
    /// <summary>The size of a part of another entity's model.</summary>
    ByReference,
}
