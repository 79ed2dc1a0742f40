using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The panel with the whole ranking of the showdown, in which the player's own row is marked.</summary>
public sealed class RankingListPanel : UIBase_Panel
{
    private IReadOnlyList<RANK_BEAN> allRankList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.RankingList.Prefab.RankingListPanel_prefab;

    public override void OnCreate()
    {
        StopUIMusic = false;
        CloseWith("Button_Close");
        Controls.OnClick("Button_RankReward", static () => UIMgr.instance.OpenPanel<DayRewardPanel>().SelectSelfRank(ArenaSys.GetInstance().GetShowdownRankData()?.Ranking ?? 0));
    }

    public void ShowListData(IReadOnlyList<RANK_BEAN> ranking)
    {
        allRankList = ranking;
        var list = Controls.Get<InfiniteScrollView3>("Content");
        list._OnItemShow += (row, index) => row.GetOrAddComponent<RankingListPanel_RankingItem>().InitItem(index, allRankList[index]);
        list._OnGetItem += static (row, _) => row.GetComponent<RankingListPanel_RankingItem>(); // the list tells this component whether its row is selected
        list.Init(ranking.Count, ABResourcesFolder.GetInstance().UI.Arena.RankingList.Prefab.RankingListPanel_RankingItem_prefab.LoadTemplate());
        var own = GetSelfRankingIndex();
        list.SetSelectedItem(own);
        list.SetContentPosByItemId(Math.Max(0, own));
    }

    /// <summary>Shows the player's rank and points, and a badge for the points.</summary>
    public void SetSelfRank(MSG_RESP_RANK_SELF own)
    {
        const int pointsText = 320550;
        // The showdown has no badges of its own. The pictures come from raids, the required points from the Peak Arena.
        var reached = SchemeMgr.singleton.GetArenaInfoMgr().GetPeakArenaClassId((int)own.Point);
        Controls.Get<Image>("Image_SelfDuan").Sprite = ArenaTiers.GetBadge(reached.ClassId);
        Controls.Get<Image>("Image_SelfSub").Sprite = ArenaTiers.GetStepBadge(reached.SubId + 1); // SubId counts from 0, the badges from 1
        Controls.Get<Label>("Text_SelfPoint").Text = Text(pointsText, UITools.GetInstance().ShowNumber(own.Point));
        Controls.Get<Label>("Text_SelfRank").Text = own.Ranking == 0 ? Text(SharedTexts.Unranked) : own.Ranking.ToString();
    }

    /// <summary>Returns the player's index in the ranking; -1 if the player isn't in it.</summary>
    public int GetSelfRankingIndex()
    {
        var user = PlayerSys.OwnId;
        return allRankList.Index().Where(line => line.Item.UserId == user).Select(static line => line.Index).DefaultIfEmpty(-1).First();
    }
}
