namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildInfoMgr
{
    public GuildInfo GetGuildInfo() => aGuildInfo;

    public DivinationInfoList GetDivinationInfoList() => _DivinationInfoList;
}
