namespace Vantor.Battle.Define;

/// <summary>How two values compare.</summary>
public enum E_ValueCondition
{
    Equal,
    Greater,
    Less,
    GEqual,
    LEqual,
}
