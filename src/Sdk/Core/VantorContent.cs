namespace Vantor.SDK;

/// <summary>An optional argument for a new module. Its device id replaces that of the device, for all modules.</summary>
public sealed record VantorContent(string DeviceId);
