namespace Vantor.SDK;

/// <summary>The app configuration has come: what other parts of the SDK need of it.</summary>
/// <param name="TextData">The SDK's own settings, a JSON text. Empty if there are none.</param>
/// <param name="IsBackups">It is the copy of an earlier one.</param>
/// <param name="RequestTime">Milliseconds until it came; -1 for a copy.</param>
/// <param name="EasternStandardTime">The server's time. Null if it didn't tell.</param>
/// <param name="ClientIP">The device's address, as the server sees it.</param>
public sealed record PrimaryAppConfigLoadedEvent(string TextData, bool IsBackups, long RequestTime, VantorEasternStandardTime? EasternStandardTime, string ClientIP = "");
