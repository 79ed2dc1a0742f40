namespace Vantor.Battle.Define;

/// <summary>How two values compare.</summary>
public enum E_ValueCondition
{
    Equal,
    Greater,
    Less,
    /// <summary>Greater or equal.</summary>
    GEqual,
    /// <summary>Less or equal.</summary>
    LEqual,
}
