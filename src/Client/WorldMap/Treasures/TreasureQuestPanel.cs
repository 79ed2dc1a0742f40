using TreasureMsg;
using Vantor.Sys.WorldMap;
using Vantor.UI.Account;

namespace Vantor.UI.Treasure;

/// <summary>The panel of the player's treasure maps: one for a single player, one for a team, each with a limited number of uses a day.</summary>
public sealed class TreasureQuestPanel : UIBase_Panel
{
    private const int _leftToday = 507012;
    private const int _noneLeft = 507022;

    /// <summary>Positions in the table of treasure maps: the personal map, the rewards that it may bring, and the team's map.</summary>
    private const int _personal = 0;
    private const int _personalRewards = 1;
    private const int _team = 2;

    private static MainMapSys Sys => MainMapSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.TreasureMap.Prefab.TreasureQuestPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Help", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(FunctionOpenType.藏宝图任务));
        Controls.OnClick("Btn_Primary", static () => Use(TREASURE_TYPE.TtPersonal));
        Controls.OnClick("Btn_Senior", static () => Use(TREASURE_TYPE.TtTeam));
        Controls.OnClick("RewardTipBg", () => Controls.Get("RewardTipBg").SetActive(false));
        AddItem("Item_Primary", _personal).OnItemClickEvent += (_, _) => OnItemPrimaryClick();
        AddItem("Item_Senior", _team).OnItemClickEvent += (_, _) => OnItemSeniorClick();
        Write("Text_NamePrimary", NameOf(_personal));
        Write("Text_NameSenior", NameOf(_team));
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

    private static void Refresh(float elapsed) => Sys.RequestRefreshTreasure();

    private static TreasureMapInfo MapAt(int place) => SchemeMgr.singleton.GetTreasureMapInfoMgr().GetTreasureMapInfo(place)!;

    private static string NameOf(int place) => Text(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(MapAt(place).ItemId)!.NameId);

    private static (ulong Left, ulong Total) Count(TREASURE_TYPE type) => Sys.treasureInfo switch
    {
        null => (0, 0),
        var info when type == TREASURE_TYPE.TtTeam => (info.TotalTeamTimes - info.UsedTeamTimes, info.TotalTeamTimes),
        var info => (info.TotalPersonalTimes - info.UsedPersonalTimes, info.TotalPersonalTimes),
    };

    private static void Use(TREASURE_TYPE type)
    {
        if (Count(type).Left == 0)
        {
            Toast(_noneLeft);
            return;
        }
        TreasureWarning.CheckAlreadyHasTreasure(MapAt(type == TREASURE_TYPE.TtTeam ? _team : _personal).ItemId, () => Sys.RequestUseTreasure(type));
    }

    private GoodsItem AddItem(string control, int map)
    {
        var item = Controls.Get(control).GetOrAddComponent<GoodsItem>();
        item.InitItem(0, MapAt(map).ItemId, 0);
        return item;
    }

    private void InitTreasureQuestInfo()
    {
        ShowLeft("Text_PrimaryTimes", "Btn_Primary", TREASURE_TYPE.TtPersonal);
        ShowLeft("Text_SeniorTimes", "Btn_Senior", TREASURE_TYPE.TtTeam);
    }

    private void ShowLeft(string text, string button, TREASURE_TYPE type)
    {
        var (left, total) = Count(type);
        Write(text, Text(_leftToday, left.ToString(), total.ToString()));
        Controls.Get<Image>(button).SetGrey(left == 0);
    }

    private void OnItemPrimaryClick() => SetRewardTip(TREASURE_TYPE.TtPersonal);

    private void OnItemSeniorClick() => SetRewardTip(TREASURE_TYPE.TtTeam);

    /// <summary>Shows above a map which rewards it may bring.</summary>
    private void SetRewardTip(TREASURE_TYPE type)
    {
        const int forTeams = 507013;
        const int forOne = 507014;
        var isTeam = type == TREASURE_TYPE.TtTeam;
        Controls.Get("RewardTipBg").SetActive(true);
        Write("Text_TipsTitle", NameOf(isTeam ? _team : _personal));
        Write("Text_Tips", Text(isTeam ? forTeams : forOne));
        RewardCells.Show(Controls.Get("Items"), (MapAt(isTeam ? _team : _personalRewards).RewardIcon ?? []).Select(static item => new QuestReward { ItemId = item }));
        TipPlace.PutAbove(Controls.Get("Tips"), Controls.Get(isTeam ? "Item_Senior" : "Item_Primary"));
    }

    private void Write(string control, string text) => Controls.Get<Label>(control).Text = text;
}
