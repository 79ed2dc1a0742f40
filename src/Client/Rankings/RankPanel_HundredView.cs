using System.Collections;
using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>The page with the player's league: the players who compete for the rewards of the week. "Hundred" stands for the league.</summary>
public sealed class RankPanel_HundredView : RankView<RANK_ROLE_INFO>
{
    /// <summary>Raised when the page needs a new list.</summary>
    public event Action? RefreshDataEvent;

    protected override AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_RankItem_prefab;

    /// <summary>Shows the league. If it has ended, requests the next one after some seconds.</summary>
    public void InitRankGroupLoadData(MSG_RESP_RANK_GROUP_LOAD list)
    {
        Show(list.RankList, seconds: null); // without a countdown
        if (list.RankList.Count >= RankPodium.Places && SysMgr.GetInstance().SecondsUntil(list.RankRefreshDate) <= 0 && Owner.ActiveInHierarchy)
        {
            StartRoutine(RequestLater());
        }

        IEnumerator RequestLater()
        {
            yield return Wait.Seconds(MinRequestInterval);
            RequestList();
        }
    }

    /// <summary>Shows that the league has no players, and when the next league begins.</summary>
    public void NoListData(MSG_RESP_RANK_GROUP_LOAD list) => NoListData(SysMgr.GetInstance().SecondsUntil(list.RankRefreshDate));

    protected override void RequestList() => RefreshDataEvent?.Invoke();

    protected override void ShowRow(SceneObject row, RANK_ROLE_INFO entry) => row.GetOrAddComponent<RankPanel_RankItem>().InitItem(entry, showLanguage: false);

    protected override void ShowTop(IEnumerable<RANK_ROLE_INFO> first) => RankPodium.Show(Controls.Get("GO_Podium"), first.Select(RankPanel_RankItem.Describe), detail: "0"); // a missing player is shown with level 0
}
