namespace Vantor.Battle.Define;

/// <summary>A player's side, as seen by the local player.</summary>
public enum E_CampSide
{
    None,
    Player_Side,
    Enemy_Side,
    Ally_Side,
}
