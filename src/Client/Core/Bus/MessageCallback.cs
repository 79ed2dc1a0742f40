namespace Vantor.Sys.SysMessage;

/// <summary>Called for each bus message of a kind. The return value is ignored.</summary>
public delegate bool MessageCallback(SysMessageTypes MessageId, int Result, object? MessageData);
