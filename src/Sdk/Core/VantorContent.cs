namespace Vantor.SDK;

/// <summary>An optional argument for a new module of the SDK: a device id that all modules then use instead of the real one.</summary>
public sealed record VantorContent(string DeviceId);
