namespace Vantor.Battle.Define;

/// <summary>Where an entity looks while it flies along a curve.</summary>
public enum E_LookAtMode
{
    /// <summary>It keeps its direction.</summary>
    eNull,
    /// <summary>To the end of the curve.</summary>
    Target,
    /// <summary>Ahead, along the curve.</summary>
    Path,
}
