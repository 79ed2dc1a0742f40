namespace Vantor.SDK;

/// <summary>A device id that replaces the real one in the whole SDK, as soon as a module is created with it.</summary>
public sealed record VantorContent(string DeviceId);
