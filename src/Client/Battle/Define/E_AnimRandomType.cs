namespace Vantor.Battle.Define;

/// <summary>How one of several values is drawn.</summary>
public enum E_AnimRandomType
{
    Regular,

    /// <summary>Those with more weight come more often.</summary>
    Weight,
}
