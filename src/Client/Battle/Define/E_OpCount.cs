namespace Vantor.Battle.Define;

/// <summary>The number of points that belong to a player's action.</summary>
public enum E_OpCount
{
    eNone,
    Single,
    Double,
}
