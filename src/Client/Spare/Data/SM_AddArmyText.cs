namespace Vantor.Sys.SysMessage.Msg;

/// <summary>Payload for a bus message that adds a text for an army: a hero with soldiers, and their direction and position on the grid.</summary>
public sealed record SM_AddArmyText(int severID, short heroID, short soldierId, short soldierNum, short Dir, short posX, short posY);
