using RankMsg;

namespace Assets.Scripts.Sys.RankList;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class RankListSys
{
    /// <summary>Returns the server's last notice about the league, the weekly ranking with rewards; null before the first one.</summary>
    public MSG_NOTICE_RANK_GROUP_REFRESH? GetGroupRefreshData() => groupRefreshData;
}
