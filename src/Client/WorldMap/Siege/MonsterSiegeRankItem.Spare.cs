using RankMsg;

namespace Vantor.UI.MonsterSiege;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MonsterSiegeRankItem
{
    public void Init(RANK_ROLE_SIEGE_INFO row, bool self) => Init(RankType.Player, FromOne(row.Rank), row.Name, row.SiegeScore, self);

    public void Init(RANK_GUILD_SIEGE_INFO row, bool self) => Init(RankType.Guild, FromOne(row.Rank), row.Name, row.SiegeScore, self);

    /// <summary>Converts a rank from the server, which counts from 0. Negative values stand for no rank and stay as they are.</summary>
    private static int FromOne(int rank) => rank < 0 ? rank : rank + 1;
}
