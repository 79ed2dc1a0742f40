using Google.Protobuf.Collections;
using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>The players by power: three on a podium, the others in a list. Asks for the next list when this one has had its time.</summary>
public sealed class RankPanel_PlayerView : SkinPart
{
    private const int _refreshesIn = 339008;

    /// <summary>Seconds that a list stays at least, should the server's date have passed already.</summary>
    private const int _shortestStay = 10;

    private static readonly string[] _podium = ["GO_Top1", "GO_Top2", "GO_Top3"];

    private InfiniteScrollView2 rankContentSV = null!;
    private SceneObject go_RankItemPfb = null!;
    private TimeTextCtrl refreshTimeTextCtrl = null!;
    private RepeatedField<RANK_ROLE_INFO> rankRoleInfoList = [];
    private bool isGlobal;

    /// <summary>A list was shown, and the next one hasn't been asked for.</summary>
    private bool initFinish;

    /// <summary>Told whether all players are wanted, or only those of the player's language.</summary>
    public event Action<bool>? RequestTopRankList;

    public void InitData(MSG_RESP_RANK_TOP_PLAYERS_LOAD list, bool global)
    {
        rankRoleInfoList = list.RankList;
        Controls.Get("GO_NoData").SetActive(false);
        Controls.Get("GO_List").SetActive(true);
        SetScope(global);
        for (var place = 0; place < _podium.Length; place++)
        {
            var step = Controls.Get(_podium[place]);
            step.SetActive(place < rankRoleInfoList.Count);
            if (place < rankRoleInfoList.Count)
            {
                step.GetOrAddComponent<RankPanel_RankItem>().InitItem(rankRoleInfoList[place], true);
            }
        }
        rankContentSV.Init(Math.Max(0, rankRoleInfoList.Count - _podium.Length), go_RankItemPfb);
        CountDown(list.RefreshDate);
        initFinish = true;
    }

    /// <summary>An empty list isn't asked for again by itself.</summary>
    public void NoListData(MSG_RESP_RANK_TOP_PLAYERS_LOAD list)
    {
        Controls.Get("GO_NoData").SetActive(true);
        Controls.Get("GO_List").SetActive(false);
        CountDown(list.RefreshDate);
        initFinish = false;
    }

    protected override void Created()
    {
        go_RankItemPfb = ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_RankItem_prefab.LoadTemplate();
        rankContentSV = Controls.Get<InfiniteScrollView2>("Content");
        rankContentSV._OnItemShow += (row, index) => row.GetOrAddComponent<RankPanel_RankItem>().InitItem(rankRoleInfoList[index + _podium.Length], true);
        refreshTimeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        refreshTimeTextCtrl.TimeOverEvent += Reload;
        Controls.OnClick("Button_Global", () => Ask(global: true));
        Controls.OnClick("Button_Local", () => Ask(global: false));
        foreach (var part in (string[])["GO_NoData", "GO_List", "Text_Time"])
        {
            Controls.Get(part).SetActive(false);
        }
    }

    private void Ask(bool global)
    {
        SetScope(global);
        RequestTopRankList?.Invoke(global);
    }

    private void SetScope(bool global)
    {
        isGlobal = global;
        Mark("Button_Global", global);
        Mark("Button_Local", !global);
    }

    private void Mark(string scope, bool chosen) => Controls.Get(scope).Transform.Find("Select")!.Owner.SetActive(chosen);

    private void CountDown(long refreshDate)
    {
        var seconds = Math.Max(_shortestStay, refreshDate - (long)SysMgr.GetInstance().ServerTime_Second);
        refreshTimeTextCtrl.ShowTime(seconds, styleTxt: Text(_refreshesIn), aType: TimeTextType.RankType);
        Controls.Get("Text_Time").SetActive(true);
    }

    private void Reload()
    {
        if (initFinish)
        {
            initFinish = false;
            Controls.Get("Text_Time").SetActive(false);
            RequestTopRankList?.Invoke(isGlobal);
        }
    }
}
