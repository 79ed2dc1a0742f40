namespace Vantor.Battle.Define;

/// <summary>How one of several values is drawn.</summary>
public enum E_AnimRandomType
{
    Regular,

    /// <summary>Values with more weight are drawn more often.</summary>
    Weight,
}
