namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of guilds, and of the divination cards, which bring rewards.</summary>
public sealed partial class GuildInfoMgr
{
    /// <summary>The rules for founding a guild, the levels of guilds, and the ranks of members. Empty until the game has loaded them.</summary>
    public GuildInfo aGuildInfo = SchemeTable.CreateEmpty<GuildInfo>();
    public DivinationInfoList _DivinationInfoList = SchemeTable.Read<DivinationInfoList>();

    public DivinationInfo? GetDivinationInfo(int CardId) => _DivinationInfoList._List.GetValueOrDefault(CardId);

    public bool HasRight(int Rank, RightType right) =>
        aGuildInfo._GuildRoleInfoList.TryGetValue(Rank, out var row) && row.RightList.Contains((int)right);
}
