namespace Vantor.Sys.SysMessage.Msg;

/// <summary>A hero's troops on the grid, to be described by a text.</summary>
public sealed record SM_AddArmyText(int severID, short heroID, short soldierId, short soldierNum, short Dir, short posX, short posY);
