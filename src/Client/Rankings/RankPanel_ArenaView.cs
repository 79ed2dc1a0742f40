using ArenaMsg;

namespace Vantor.UI.Rank;

/// <summary>The page that ranks the players of an arena by points.</summary>
public sealed class RankPanel_ArenaView : RankView<RANK_BEAN>
{
    private EM_ARENA_TYPE curArenaType;

    /// <summary>Raised when the page needs a new list.</summary>
    public event Action? RefreshArenaDataEvent;

    protected override AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_ArenaItem_prefab;

    private bool IsShowdown => curArenaType == EM_ARENA_TYPE.EArenaShowdown;

    /// <summary>Shows the ranking of an arena.</summary>
    /// <param name="seconds">Seconds until the next list.</param>
    public void InitRankItem(MSG_RESP_RANK_WORLD list, float seconds)
    {
        curArenaType = list.ArenaType;
        Show(list.RankDetail, IsShowdown ? null : (long)seconds); // the showdown's page has no countdown
    }

    protected override void ShowRefreshTime(TimeTextCtrl time, long seconds) => time.ShowTime(seconds, styleTxt: Text(SharedTexts.RefreshesInPrefix) + "{0}", aType: TimeTextType.TwoTime);

    protected override void RequestList() => RefreshArenaDataEvent?.Invoke();

    /// <summary>Requests the ranking of the selected arena when the shown ranking has expired.</summary>
    protected override void OnTimeOver() => RequestList();

    protected override void ShowRow(SceneObject row, RANK_BEAN entry) => row.GetOrAddComponent<RankPanel_ArenaItem>().InitItem(curArenaType, entry);

    protected override void ShowTop(IEnumerable<RANK_BEAN> first)
    {
        var podium = Controls.Get(IsShowdown ? "GO_Top_Showdown" : "GO_Top_Peak");
        RankPodium.Show(podium, first.Select(player => RankPanel_ArenaItem.Describe(curArenaType, player)));
    }
}
