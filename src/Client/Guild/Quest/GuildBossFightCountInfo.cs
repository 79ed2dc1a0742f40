namespace Vantor.Sys.Guild;

/// <summary>The player's used and allowed battles against the guild's boss: some are free, further ones cost gems.</summary>
public sealed class GuildBossFightCountInfo
{
    public uint FreeUsedCount { get; set; }

    public uint FreeTotalCount { get; set; }

    public uint PayUsedCount { get; set; }

    public uint PayTotalCount { get; set; }

    public bool HasLeft => FreeUsedCount < FreeTotalCount || PayUsedCount < PayTotalCount;
}
