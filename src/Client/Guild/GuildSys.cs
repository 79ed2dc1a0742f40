namespace Vantor.Sys.Guild;

/// <summary>The player's guild. So far there is none.</summary>
public sealed class GuildSys : Sys_Singleton<GuildSys>
{
    public GuildData? GuildData { get; }

    public bool hasGuild => GuildData != null;
}
