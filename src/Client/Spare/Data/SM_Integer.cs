namespace Vantor.Sys.SysMessage.Msg;

/// <summary>Payload for a bus message with a single number.</summary>
public sealed record SM_Integer(int Value1);
