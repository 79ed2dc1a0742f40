namespace Vantor.Battle.Define;

/// <summary>With how many points the player does something.</summary>
public enum E_OpCount
{
    eNone,
    Single,
    Double,
}
