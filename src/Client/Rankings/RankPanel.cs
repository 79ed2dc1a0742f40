using Assets.Scripts.Sys.RankList;
using RankMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Rank;

/// <summary>The rankings, a tab each. Who opens it chooses the tab. So far there is only that of the players.</summary>
public sealed class RankPanel : UIBase_Panel
{
    public const int Players = 1;

    private const int _unranked = 320517;
    private const int _yourRank = 94055;

    /// <summary>A step of quests, which is done with a look at the rankings.</summary>
    private const int _lookAtRankings = 72;

    /// <summary>The last place that is asked for.</summary>
    private const uint showCount = 199;

    private TabCtrl rankingCtrl = null!;
    private RankPanel_PlayerView _players = null!;
    private bool isGlobal = true;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Button_Close", () => Close(Immediately: true));
        rankingCtrl = Controls.Get("TabLeft").AddComponent<TabCtrl>();
        rankingCtrl.InitTab("Btn_Tab");
        rankingCtrl.ItemClickEvent += OnTabClick;

        var skin = ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_PlayerView_prefab;
        _players = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Content").Transform, false)!.AddComponent<RankPanel_PlayerView>();
        _players.RequestTopRankList += OnRequestTopRankList;
        this.Hear(SysMessageTypes.SMT_RankList_TopList, On_SMT_RankList_TopList);
        QuestSys.GetInstance().RequestCompleteQuestByType(_lookAtRankings);
    }

    public void SelectArenaTab(int TabId) => rankingCtrl.SetSelectedTab(TabId);

    private bool OnTabClick(SceneObject tab, int TabId)
    {
        if (TabId != Players || !PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.排行榜, ShowTip: true))
        {
            return false;
        }
        OnRequestTopRankList(isGlobal);
        return true;
    }

    private void OnRequestTopRankList(bool global)
    {
        isGlobal = global;
        RankListSys.GetInstance().RequestTopList(global, 0, showCount);
    }

    private void On_SMT_RankList_TopList(int Result, object? aData)
    {
        if (aData is not MSG_RESP_RANK_TOP_PLAYERS_LOAD list)
        {
            return;
        }
        if (list.RankList.Count == 0)
        {
            _players.NoListData(list);
            return;
        }
        _players.InitData(list, isGlobal);
        Controls.Get<Label>("Text_MySelf").Text = list.OwnRank is { Rank: >= 0 } own ? $"{Text(_yourRank)}: {own.Rank + 1}" : Text(_unranked);
    }
}
