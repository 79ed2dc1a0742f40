namespace Vantor.Battle.Define;

/// <summary>The number of positions on the field that a player's action has.</summary>
public enum E_OpCount
{
    eNone,
    Single,
    Double,
}
