namespace Vantor.SDK;

/// <summary>A device id that replaces the real one. If it is passed to the constructor of any module, the whole SDK uses it from then on.</summary>
public sealed record VantorContent(string DeviceId);
