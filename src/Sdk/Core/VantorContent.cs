namespace Vantor.SDK;

/// <summary>A device id that can be given to the constructor of a module. All modules of the SDK then use it instead of the real one.</summary>
public sealed record VantorContent(string DeviceId);
