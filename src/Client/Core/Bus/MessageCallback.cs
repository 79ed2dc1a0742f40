namespace Vantor.Sys.SysMessage;

/// <summary>Called for each bus message of a kind. The return value is ignored.</summary>
/// <param name="Result">The number that comes with the message. In answers of the server it is the error code, 0 for success.</param>
/// <param name="MessageData">The payload, of the type that the kind declares; null for none.</param>
public delegate bool MessageCallback(SysMessageTypes MessageId, int Result, object? MessageData);
