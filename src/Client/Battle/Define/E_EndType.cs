namespace Vantor.Battle.Define;

/// <summary>Why a battle has ended.</summary>
public enum E_EndType
{
    NormalEnd,
    PlayerExit,

    /// <summary>The battle has ended before it began.</summary>
    NonStart,
    TimeOut,
}
