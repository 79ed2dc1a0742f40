namespace Vantor.Battle.Define;

/// <summary>A camp as the player of this device sees it.</summary>
public enum E_CampSide
{
    None,
    Player_Side,
    Enemy_Side,
    Ally_Side,
}
