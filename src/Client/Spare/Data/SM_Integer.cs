namespace Vantor.Sys.SysMessage.Msg;

public sealed record SM_Integer(int Value1);
