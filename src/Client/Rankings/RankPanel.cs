using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using Assets.Scripts.Sys.RankList;
using RankMsg;
using Vantor.Sys.Arena;
using Vantor.Sys.Guild;
using Vantor.Sys.Quest;
using Vantor.Tools;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Guild;

namespace Vantor.UI.Rank;

/// <summary>The rankings, a tab each, and the player's own place in the one that is shown. Who opens them chooses the tab.</summary>
public sealed partial class RankPanel : UIBase_Panel
{
    public const int League = 0;
    public const int Players = 1;
    public const int Guilds = 2;
    public const int Showdown = 3;
    public const int Peak = 4;
    public const int Raids = 5;

    /// <summary>A step of quests, which is done with a look at the rankings.</summary>
    private const int _lookAtRankings = 72;

    /// <summary>Places that are asked for at once.</summary>
    private const int _page = 200;

    /// <summary>What each tab shows, as soon as it has been asked for.</summary>
    private readonly SceneObject?[] panelArray = new SceneObject?[6];

    private TabCtrl rankingCtrl = null!;
    private int curTabId = -1;
    private bool isGlobal = true;
    private bool isGlobalGuild = true;

    private static PlayerSys Player => PlayerSys.GetInstance();

    private static GuildSys Guild => GuildSys.GetInstance();

    private static RankPrefabs Skins => ABResourcesFolder.GetInstance().UI.Rank.Prefab;

    public override AssetInfo GetSkinAssetInfo() => Skins.RankPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.OnClick("Button_Close", () => Close(Immediately: true));
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(FunctionOpenType.掠夺));
        Controls.OnClick("Button_GuildAdd", OnJoinButtonClickEvent);
        Controls.OnClick("Button_TopReward", OnRewardClick);
        rankingCtrl = Controls.Get("TabLeft").AddComponent<TabCtrl>();
        rankingCtrl.InitTab("Btn_Tab");
        rankingCtrl.ItemClickEvent += OnTabClick;
        this.Hear(SysMessageTypes.SMT_RankList_TopList, On_SMT_RankList_TopList);
        this.Hear(SysMessageTypes.SMT_RankList_TopGuild, On_SMT_RankList_TopGuild);
        this.Hear(SysMessageTypes.SMT_RankList_GroupList, On_SMT_RankList_GroupList);
        this.Hear(SysMessageTypes.SMT_RankList_Reward, On_SMT_RankList_Reward);
        this.Hear(SysMessageTypes.SMT_Arena_Rank, On_SMT_Arena_Rank);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, ShowOwnArenaRank);
        QuestSys.GetInstance().RequestCompleteQuestByType(_lookAtRankings);
    }
}
