namespace Vantor.Battle.Define;

/// <summary>How a value is chosen at random.</summary>
public enum E_AnimRandomType
{
    /// <summary>All values have the same chance.</summary>
    Regular,

    /// <summary>The chance of a value depends on its weight.</summary>
    Weight,
}
