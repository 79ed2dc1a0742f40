using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>The page that ranks the players by power.</summary>
public sealed class RankPanel_PlayerView : RankView<RANK_ROLE_INFO>
{
    private RankScope _scope = null!;

    /// <summary>Raised to request the list; the argument is true for all languages.</summary>
    public event Action<bool>? RequestTopRankList;

    protected override AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_RankItem_prefab;

    /// <summary>Shows the ranking.</summary>
    /// <param name="global">Whether it includes all players, or only those with the player's language.</param>
    public void InitData(MSG_RESP_RANK_TOP_PLAYERS_LOAD list, bool global)
    {
        _scope.Mark(global);
        Show(list.RankList, SysMgr.GetInstance().SecondsUntil(list.RefreshDate));
    }

    /// <summary>Shows that the ranking is empty, and when the next list is made.</summary>
    public void NoListData(MSG_RESP_RANK_TOP_PLAYERS_LOAD list) => NoListData(SysMgr.GetInstance().SecondsUntil(list.RefreshDate));

    protected override void Created()
    {
        base.Created();
        _scope = new(Controls, global => RequestTopRankList?.Invoke(global));
    }

    protected override void RequestList() => RequestTopRankList?.Invoke(_scope.IsGlobal);

    protected override void ShowRow(SceneObject row, RANK_ROLE_INFO entry) => row.GetOrAddComponent<RankPanel_RankItem>().InitItem(entry, showLanguage: true);

    protected override void ShowTop(IEnumerable<RANK_ROLE_INFO> first) => RankPodium.Show(Controls.Get("GO_Podium"), first.Select(RankPanel_RankItem.Describe), detail: "0"); // a missing player is shown with level 0
}
