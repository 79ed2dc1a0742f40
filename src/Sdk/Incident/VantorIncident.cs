namespace Vantor.SDK;

/// <summary>A report to the publisher about a problem, with the game, device and player. Empty values aren't sent.</summary>
public sealed record VantorIncident(string Summary)
{
    public string GameId { get; init; } = "";

    /// <summary>An id of the device that can't be used to sign in, because many people read the reports.</summary>
    public string DeviceId { get; init; } = "";

    /// <summary>The device's model.</summary>
    public string DeviceMode { get; init; } = "";

    /// <summary>Id of the player's account.</summary>
    public string VantorId { get; init; } = "";

    /// <summary>The publisher's number for the platform of the device. The SDK's own reports contain 3 on every device.</summary>
    public int DevicePlatform { get; init; }

    /// <summary>The game's build number.</summary>
    public string GameVersion { get; init; } = "";

    /// <summary>Path of a file to send with the report; empty for none.</summary>
    public string PostFile { get; init; } = "";

    /// <summary>The version of the SDK, despite the name.</summary>
    public string VCSVersion { get; init; } = "";

    /// <summary>Up to four groups of additional values.</summary>
    public IReadOnlyList<IReadOnlyDictionary<string, string>> ExtraFields { get; init; } = [];
}
