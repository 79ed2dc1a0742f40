using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>The player's league: whom he is ranked with for the rewards of the week.</summary>
public sealed class RankPanel_HundredView : RankView<RANK_ROLE_INFO>
{
    /// <summary>Told from which place on.</summary>
    public event Action<int>? RefreshDataEvent;

    protected override AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_RankItem_prefab;

    public void InitRankGroupLoadData(MSG_RESP_RANK_GROUP_LOAD list) =>
        Show(list.RankList, list.RankList[0].Rank, (int)list.GroupSize, null);

    public void NoListData(MSG_RESP_RANK_GROUP_LOAD list) => NoListData((int)list.GroupSize, SysMgr.GetInstance().SecondsUntil(list.RankRefreshDate));

    protected override void Ask(int start) => RefreshDataEvent?.Invoke(start);

    protected override void ShowRow(SceneObject row, RANK_ROLE_INFO entry) => row.GetOrAddComponent<RankPanel_RankItem>().InitItem(entry, false);

    protected override void ShowTop(IEnumerable<RANK_ROLE_INFO> first) => RankPodium.Show(Controls.Get("GO_Podium"), first.Select(RankPanel_RankItem.Describe));
}
