using RankMsg;

namespace Assets.Scripts.Sys.RankList;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RankListSys
{
    /// <summary>Returns the server's last notice about the league, the weekly ranking with rewards; null before the first one.</summary>
    public MSG_NOTICE_RANK_GROUP_REFRESH? GetGroupRefreshData() => groupRefreshData;
}
