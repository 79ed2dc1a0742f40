namespace Vantor.LocalServices;

/// <summary>Somebody who can sign in. Nothing by which he proves it stands here: keys and tokens are computed.</summary>
internal sealed class Account
{
    public ulong Id { get; init; }

    /// <summary>The device that plays it without a password, as a hash. Empty for accounts made with a passport.</summary>
    public string Device { get; set; } = "";

    /// <summary>The name of the passport account that is bound to it, or empty.</summary>
    public string Passport { get; set; } = "";

    /// <summary>How many access keys it has had. The last one is good until <see cref="KeyExpires"/>.</summary>
    public int Keys { get; set; }

    public long KeyExpires { get; set; }

    /// <summary>Should the clock have been ahead then, the ban ends when it is put right.</summary>
    public long BannedSince { get; set; }

    public long BannedUntil { get; set; }

    /// <summary>The agreements that the player has signed, each with its inner version.</summary>
    public Dictionary<int, int> Signed { get; init; } = [];
}
