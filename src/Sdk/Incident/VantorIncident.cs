namespace Vantor.SDK;

/// <summary>Something that the maker should look into, with the game, device and player whom it is about. What is empty isn't told.</summary>
public sealed record VantorIncident(string Summary)
{
    public string GameId { get; init; } = "";

    /// <summary>Many people read reports: nothing belongs here by which somebody could sign in.</summary>
    public string DeviceId { get; init; } = "";

    /// <summary>The device's model.</summary>
    public string DeviceMode { get; init; } = "";

    /// <summary>The player's account.</summary>
    public string VantorId { get; init; } = "";

    public int DevicePlatform { get; init; }

    public string GameVersion { get; init; } = "";

    /// <summary>A file that shows more of it.</summary>
    public string PostFile { get; init; } = "";

    /// <summary>From which state of the code the build comes.</summary>
    public string VCSVersion { get; init; } = "";

    /// <summary>Up to four groups of whatever else is known.</summary>
    public IReadOnlyList<IReadOnlyDictionary<string, string>> ExtraFields { get; init; } = [];
}
