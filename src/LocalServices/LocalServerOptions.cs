namespace Vantor.LocalServices;

/// <summary>Settings for <see cref="LocalServers"/>. All are optional.</summary>
public sealed record LocalServerOptions
{
    /// <summary>Called with warnings and errors.</summary>
    public Action<string> Log { get; init; } = static _ => { };

    /// <summary>Called with messages for developers that don't report a problem.</summary>
    public Action<string> LogInfo { get; init; } = static _ => { };

    /// <summary>The folder in which the client keeps downloaded bundles; null if it keeps none.</summary>
    public string? Downloads { get; init; }

    /// <summary>Whether the downloaded bundles may be harmful. The servers then don't read them until the client has replaced them.</summary>
    public bool AreDownloadsSuspect { get; init; }

    /// <summary>Version of the program, such as "1.0.4". If a newer version last used the servers' folder, the folder is backed up first.</summary>
    public string? Version { get; init; }

    /// <summary>The key with which the game signs requests to the account services; null to generate one.</summary>
    public string? GameKey { get; init; }

    /// <summary>Callback that returns whether a user can log in with an access key. If null, the account services check it.</summary>
    public Func<ulong, string, bool>? CanLogIn { get; init; }

    /// <summary>A clock for tests; null for the device's clock. If it is set, simulated players do nothing on their own, except in guilds.</summary>
    public TimeProvider? Clock { get; init; }
}
