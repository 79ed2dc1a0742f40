namespace Vantor.Battle.Define;

/// <summary>A player's side, as seen by the local player.</summary>
public enum E_CampSide
{
    /// <summary>Not determined yet.</summary>
    None,

    /// <summary>The local player.</summary>
    Player_Side,
    Enemy_Side,

    /// <summary>Another player who fights on the local player's side.</summary>
    Ally_Side,
}
