using System.Text.Json.Serialization;

namespace Vantor.LocalServices;

/// <summary>An account with which a player signs in, by the device or with a passport. A passport is a name that works on several devices.</summary>
internal sealed class Account
{
    /// <summary>Id of the account, and of its player on the game server.</summary>
    public ulong Id { get; set; }

    /// <summary>Hash of the device that signs in to this account without a passport; empty if there is none.</summary>
    public string Device { get; set; } = "";

    /// <summary>The passport that is linked to this account; empty if there is none.</summary>
    public string Passport { get; set; } = "";

    /// <summary>Number of access keys that the account has had. The latest one is valid until <see cref="KeyExpires"/>.</summary>
    [JsonPropertyName("Keys")] // the name in files of earlier versions
    public int KeyCount { get; set; }

    /// <summary>When the latest access key expires, in seconds of the server clock.</summary>
    public long KeyExpires { get; set; }

    /// <summary>When the ban begins, in seconds of the server clock. This can lie in the future if the clock was ahead and has been corrected.</summary>
    public long BannedSince { get; set; }

    /// <summary>When the ban ends, in seconds of the server clock; 0 if the account was never banned.</summary>
    public long BannedUntil { get; set; }

    /// <summary>The agreements that the player has signed: the <see cref="Agreement.InnerVersion"/> of each, by its id.</summary>
    public Dictionary<int, int> Signed { get; set; } = [];
}
