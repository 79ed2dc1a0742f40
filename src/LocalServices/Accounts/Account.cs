namespace Vantor.LocalServices;

/// <summary>An account with which a player signs in. It contains no secrets: access keys and tokens are computed.</summary>
internal sealed class Account
{
    public ulong Id { get; init; }

    /// <summary>Hash of the device that plays this account without a password. Empty for accounts made with a passport.</summary>
    public string Device { get; set; } = "";

    /// <summary>Name of the passport account that is linked to this account; empty if there is none.</summary>
    public string Passport { get; set; } = "";

    /// <summary>Number of access keys that the account has had. The latest one is valid until <see cref="KeyExpires"/>.</summary>
    public int Keys { get; set; }

    public long KeyExpires { get; set; }

    /// <summary>When the ban began. If the clock was ahead at that time, the ban ends as soon as the clock is corrected.</summary>
    public long BannedSince { get; set; }

    public long BannedUntil { get; set; }

    /// <summary>The agreements that the player has signed: the inner version of each, by its id.</summary>
    public Dictionary<int, int> Signed { get; init; } = [];
}
