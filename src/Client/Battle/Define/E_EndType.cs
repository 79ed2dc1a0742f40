namespace Vantor.Battle.Define;

/// <summary>Why a battle has ended.</summary>
public enum E_EndType
{
    NormalEnd,
    PlayerExit,

    /// <summary>The server doesn't have this battle. Despite the name, also used for a draw.</summary>
    NonStart,
    TimeOut,
}
