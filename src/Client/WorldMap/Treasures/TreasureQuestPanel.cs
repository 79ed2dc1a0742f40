using TreasureMsg;
using Vantor.Sys.WorldMap;
using Vantor.UI.Account;

namespace Vantor.UI.Treasure;

/// <summary>The panel of the player's treasure maps: one for a single player, one for a team.</summary>
public sealed class TreasureQuestPanel : UIBase_Panel
{
    private const int _leftTodayText = 507012;
    private const int _noneLeftText = 507022;

    // Indexes of rows in the table of treasure maps. Only the row of the team's map also contains the rewards.
    private const int _personalMap = 0;
    private const int _personalRewards = 1;
    private const int _teamMap = 2;

    private static MainMapSys Sys => MainMapSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.TreasureMap.Prefab.TreasureQuestPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Help", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.TreasureMaps));
        Controls.OnClick("Btn_Primary", static () => UseMap(TREASURE_TYPE.TtPersonal));
        Controls.OnClick("Btn_Senior", static () => UseMap(TREASURE_TYPE.TtTeam));
        Controls.OnClick("RewardTipBg", () => Controls.Get("RewardTipBg").SetActive(false));
        AddItem("Item_Primary", _personalMap).OnItemClickEvent += (_, _) => OnItemPrimaryClick();
        AddItem("Item_Senior", _teamMap).OnItemClickEvent += (_, _) => OnItemSeniorClick();
        Write("Text_NamePrimary", NameOf(_personalMap));
        Write("Text_NameSenior", NameOf(_teamMap));
        this.Hear(SysMessageTypes.SMT_Treasure_NoticeResfresh, InitTreasureQuestInfo);
        SysTimer.GetInstance().AddOneSecondTimer(Refresh);
        Sys.RequestRefreshTreasure();
        InitTreasureQuestInfo();
    }

    public override void OnClosed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(Refresh);
        base.OnClosed();
    }

    /// <summary>Asks the server every second how often each map can still be used today.</summary>
    private static void Refresh(float elapsed) => Sys.RequestRefreshTreasure();

    private static TreasureMapInfo MapAt(int index) => SchemeMgr.singleton.GetTreasureMapInfoMgr().GetTreasureMapInfo(index)!;

    private static string NameOf(int index) => Text(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(MapAt(index).ItemId)!.NameId);

    private static (ulong Left, ulong Total) GetUsesToday(TREASURE_TYPE type) => Sys.treasureInfo switch
    {
        null => (0, 0),
        var info when type == TREASURE_TYPE.TtTeam => (info.TotalTeamTimes - info.UsedTeamTimes, info.TotalTeamTimes),
        var info => (info.TotalPersonalTimes - info.UsedPersonalTimes, info.TotalPersonalTimes),
    };

    private static void UseMap(TREASURE_TYPE type)
    {
        if (GetUsesToday(type).Left == 0)
        {
            Toast(_noneLeftText);
            return;
        }
        TreasureWarning.CheckAlreadyHasTreasure(MapAt(type == TREASURE_TYPE.TtTeam ? _teamMap : _personalMap).ItemId, () => Sys.RequestUseTreasure(type));
    }

    private GoodsItem AddItem(string control, int map)
    {
        var item = Controls.Get(control).GetOrAddComponent<GoodsItem>();
        item.InitItem(index: 0, MapAt(map).ItemId, Num: 0);
        return item;
    }

    /// <summary>Shows how often each map can still be used today. Called after every answer of the server.</summary>
    private void InitTreasureQuestInfo()
    {
        ShowRemainingUses("Text_PrimaryTimes", "Btn_Primary", TREASURE_TYPE.TtPersonal);
        ShowRemainingUses("Text_SeniorTimes", "Btn_Senior", TREASURE_TYPE.TtTeam);
    }

    private void ShowRemainingUses(string text, string button, TREASURE_TYPE type)
    {
        var (left, total) = GetUsesToday(type);
        Write(text, Text(_leftTodayText, left.ToString(), total.ToString()));
        Controls.Get<Image>(button).SetGrey(left == 0);
    }

    private void OnItemPrimaryClick() => SetRewardTip(TREASURE_TYPE.TtPersonal);

    private void OnItemSeniorClick() => SetRewardTip(TREASURE_TYPE.TtTeam);

    /// <summary>Shows a tip above a map, with the rewards that the map may bring.</summary>
    private void SetRewardTip(TREASURE_TYPE type)
    {
        const int forTeamsText = 507013;
        const int forOneText = 507014;
        var isTeam = type == TREASURE_TYPE.TtTeam;
        Controls.Get("RewardTipBg").SetActive(true);
        Write("Text_TipsTitle", NameOf(isTeam ? _teamMap : _personalMap));
        Write("Text_Tips", Text(isTeam ? forTeamsText : forOneText));
        RewardCells.Show(Controls.Get("Items"), (MapAt(isTeam ? _teamMap : _personalRewards).RewardIcon ?? []).Select(static item => new QuestReward { ItemId = item }));
        TipPlace.PutAbove(Controls.Get("Tips"), Controls.Get(isTeam ? "Item_Senior" : "Item_Primary"));
    }

    private void Write(string control, string text) => Controls.Get<Label>(control).Text = text;
}
