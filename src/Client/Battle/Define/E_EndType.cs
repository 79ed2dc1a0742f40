namespace Vantor.Battle.Define;

/// <summary>Why a battle has ended.</summary>
public enum E_EndType
{
    NormalEnd,
    PlayerExit,
    NonStart,
    TimeOut,
}
