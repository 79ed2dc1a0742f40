namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildInfoMgr
{
    public GuildInfo GetGuildInfo() => aGuildInfo;

    /// <summary>Returns the table of the divination, in which guild members draw cards for rewards.</summary>
    public DivinationInfoList GetDivinationInfoList() => _DivinationInfoList;
}
