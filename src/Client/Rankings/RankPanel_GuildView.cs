using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>The page that ranks the guilds by power.</summary>
public sealed class RankPanel_GuildView : RankView<RANK_GUILD_INFO>
{
    private RankScope _scope = null!;

    /// <summary>Raised to request the list; the argument is whether to include guilds of all languages.</summary>
    public event Action<bool>? RequestTopGuildList;

    protected override AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_GuildItem_prefab;

    /// <summary>Shows the ranking.</summary>
    /// <param name="global">Whether the ranking includes guilds of all languages.</param>
    public void InitData(MSG_RESP_RANK_TOP_GUILD_LOAD list, bool global)
    {
        _scope.Mark(global);
        Show(list.RankList, SysMgr.GetInstance().SecondsUntil(list.RefreshDate));
    }

    /// <summary>Shows that the ranking is empty, and when the next list is made.</summary>
    public void NoListData(MSG_RESP_RANK_TOP_GUILD_LOAD list) => NoListData(SysMgr.GetInstance().SecondsUntil(list.RefreshDate));

    protected override void Created()
    {
        base.Created();
        _scope = new(Controls, global => RequestTopGuildList?.Invoke(global));
    }

    protected override void RequestList() => RequestTopGuildList?.Invoke(_scope.IsGlobal);

    protected override void ShowRow(SceneObject row, RANK_GUILD_INFO entry) => row.GetOrAddComponent<RankPanel_GuildItem>().InitGuildItem(entry);

    protected override void ShowTop(IEnumerable<RANK_GUILD_INFO> first)
    {
        const string emptyPlace = "Null 0/0"; // for a place without a guild: no language, and 0 of 0 members
        RankPodium.Show(Controls.Get("GO_Podium"), first.Select(RankPanel_GuildItem.Describe), emptyPlace);
    }
}
