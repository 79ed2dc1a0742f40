namespace Vantor.SDK;

/// <summary>What a module can be given when it is made: the device for which it, and all others, are to work.</summary>
public sealed record VantorContent(string DeviceId);
