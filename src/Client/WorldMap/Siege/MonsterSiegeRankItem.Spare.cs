using RankMsg;

namespace Vantor.UI.MonsterSiege;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MonsterSiegeRankItem
{
    public void Init(RANK_ROLE_SIEGE_INFO row, bool self) => Init(RankType.Player, ToShownRank(row.Rank), row.Name, row.SiegeScore, self);

    public void Init(RANK_GUILD_SIEGE_INFO row, bool self) => Init(RankType.Guild, ToShownRank(row.Rank), row.Name, row.SiegeScore, self);

    /// <summary>Converts a rank from the server, which counts from 0, to the shown rank. Negative values stand for no rank.</summary>
    private static int ToShownRank(int rank) => rank < 0 ? rank : rank + 1;
}
