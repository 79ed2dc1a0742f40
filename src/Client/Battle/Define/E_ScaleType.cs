namespace Vantor.Battle.Define;

/// <summary>How a new size is found.</summary>
public enum E_ScaleType
{
    /// <summary>So many times the old one.</summary>
    ByRatio,
    /// <summary>It is given.</summary>
    ByVector3,
    /// <summary>That of a part of someone's model.</summary>
    ByReference,
}
