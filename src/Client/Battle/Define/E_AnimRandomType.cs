namespace Vantor.Battle.Define;

/// <summary>How one of several values is drawn.</summary>
public enum E_AnimRandomType
{
    /// <summary>All values are drawn equally often.</summary>
    Regular,

    /// <summary>Values with more weight are drawn more often.</summary>
    Weight,
}
