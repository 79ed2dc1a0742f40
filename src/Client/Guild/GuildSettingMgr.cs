using Vantor.Net.Msg;

namespace Vantor.UI.Guild;

/// <summary>Who may do what in a guild.</summary>
public static class GuildSettingMgr
{
    /// <summary>Whoever may look at applications and send members away.</summary>
    public static bool CheckCanOperation(int rank) => (EM_GuildRankType)rank is EM_GuildRankType.E_MASTER or EM_GuildRankType.E_DEPUTY_MASTER or EM_GuildRankType.E_OFFICIAL;

    public static bool CheckIsMasterOrDeputy(int rank) => (EM_GuildRankType)rank is EM_GuildRankType.E_MASTER or EM_GuildRankType.E_DEPUTY_MASTER;
}
