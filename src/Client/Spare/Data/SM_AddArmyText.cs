namespace Vantor.Sys.SysMessage.Msg;

/// <summary>Payload of a bus message that doesn't exist yet. Despite its name, it contains no text.</summary>
/// <param name="severID">Id of the building in which the army is stationed.</param>
/// <param name="soldierNum">Number of the hero's soldiers.</param>
/// <param name="Dir">The direction in which the army looks. It isn't known what the numbers mean.</param>
/// <param name="posX">Column of the army's cell.</param>
/// <param name="posY">Row of the army's cell.</param>
public sealed record SM_AddArmyText(int severID, short heroID, short soldierId, short soldierNum, short Dir, short posX, short posY);
