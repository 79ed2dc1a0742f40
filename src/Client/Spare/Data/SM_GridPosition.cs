namespace Vantor.Sys.SysMessage.Msg;

/// <summary>Payload for a bus message with a position on the grid.</summary>
public sealed record SM_GridPosition(float posX, float posY);
