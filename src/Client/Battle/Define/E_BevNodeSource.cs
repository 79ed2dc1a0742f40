namespace Vantor.Battle.Define;

/// <summary>Who plays a node of a behaviour.</summary>
public enum E_BevNodeSource
{
    /// <summary>A battle.</summary>
    Runtime = 1,

    /// <summary>The developers' viewer for behaviours.</summary>
    Editor = 2,
}
