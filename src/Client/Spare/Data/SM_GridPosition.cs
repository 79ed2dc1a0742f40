namespace Vantor.Sys.SysMessage.Msg;

public sealed record SM_GridPosition(float posX, float posY);
