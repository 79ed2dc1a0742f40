namespace Vantor.Sys.SysMessage;

/// <summary>Hears a kind of bus message. The answer is of no account.</summary>
public delegate bool MessageCallback(SysMessageTypes MessageId, int Result, object? MessageData);
