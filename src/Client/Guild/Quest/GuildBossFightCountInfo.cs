namespace Vantor.Sys.Guild;

/// <summary>How often the player has fought the guild's boss, and how often he may: for nothing, and then for gems.</summary>
public sealed class GuildBossFightCountInfo
{
    public uint FreeUsedCount { get; set; }

    public uint FreeTotalCount { get; set; }

    public uint PayUsedCount { get; set; }

    public uint PayTotalCount { get; set; }

    public bool HasLeft => FreeUsedCount < FreeTotalCount || PayUsedCount < PayTotalCount;
}
