namespace Vantor.Sys.Guild;

/// <summary>The player's used and allowed battles against the guild's boss, free or for gems. The game doesn't sell battles for gems yet.</summary>
public sealed class GuildBossFightCountInfo
{
    public uint FreeUsedCount { get; set; }

    public uint FreeTotalCount { get; set; }

    public uint PayUsedCount { get; set; }

    public uint PayTotalCount { get; set; }

    /// <summary>Whether the player can still fight, for free or for gems.</summary>
    public bool HasLeft => FreeUsedCount < FreeTotalCount || PayUsedCount < PayTotalCount;
}
