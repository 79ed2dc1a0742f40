namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildInfoMgr
{
    public GuildInfo GetGuildInfo() => aGuildInfo;

    /// <summary>Returns the table of the divination, in which guild members draw cards for rewards.</summary>
    public DivinationInfoList GetDivinationInfoList() => _DivinationInfoList;
}
