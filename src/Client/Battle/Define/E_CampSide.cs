namespace Vantor.Battle.Define;

/// <summary>Whether a player is the local player, an ally or an enemy.</summary>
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
