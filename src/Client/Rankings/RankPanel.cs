using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using Vantor.Sys.Guild;
using Vantor.Sys.Quest;
using Vantor.UI.Account;
using Vantor.UI.Guild;

namespace Vantor.UI.Rank;

/// <summary>The screen of the rankings, one tab each. The caller has to select a tab.</summary>
public sealed partial class RankPanel : UIBase_Panel
{
    /// <summary>The tab of a weekly competition with rewards for the ranks.</summary>
    public const int League = 0;
    public const int Players = 1;
    public const int Guilds = 2;
    public const int Showdown = 3;
    public const int Peak = 4;
    public const int Raids = 5;

    private const int _noTab = -1;
    private const int _noRank = -1;
    private const int _yourRankText = 94055;

    /// <summary>Ids of the titles, by tab.</summary>
    private static readonly int[] _titles = [339003, 339004, 339005, 320501, 306001, 306026];

    /// <summary>The pages created so far, by the number of their tab.</summary>
    private readonly Dictionary<int, RankPage> panelArray = [];

    private TabCtrl rankingCtrl = null!;
    private int curTabId = _noTab;

    /// <summary>The player's rank in the current ranking, from 0; -1 for none.</summary>
    private int _ownRank = _noRank;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.OnClick("Button_Close", () =>
        {
            Close(Immediately: true);
            UIMgr.instance.BlockClicksBriefly();
        });
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.RaidSeason));
        Controls.OnClick("Button_MySelf", TurnToSelfRank);
        Controls.OnClick("Button_GuildAdd", OnJoinButtonClickEvent);
        Controls.OnClick("Button_TopReward", OnRewardClick);
        rankingCtrl = Controls.Get("TabLeft").AddComponent<TabCtrl>();
        rankingCtrl.InitTab("Btn_Tab");
        rankingCtrl.GetTabObj(Raids)!.SetActive(false); // this ranking can only be opened from the raids
        rankingCtrl.ItemClickEvent += OnTabClick;
        HearPowerRankingMessages();
        HearLeagueMessages();
        HearArenaMessages();
        QuestSys.GetInstance().RequestCompleteQuestByType(Goal.LookAtRankings);
    }

    /// <summary>Selects a tab. If its ranking isn't open to the player, the current tab stays selected. If there is no current tab, selects the league.</summary>
    public void SelectArenaTab(int TabId)
    {
        rankingCtrl.SetSelectedTab(TabId);
        if (curTabId == _noTab && TabId != League)
        {
            rankingCtrl.SetSelectedTab(League);
        }
    }

    public void OnJoinButtonClickEvent()
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.Guild))
        {
            UIMgr.instance.OpenPanel<GuildGuidePanel>();
        }
    }

    /// <summary>
    /// Selects a tab and requests its list, even if already selected. If the ranking isn't open to the player, updates the current list and returns
    /// false.
    /// </summary>
    private bool OnTabClick(SceneObject tab, int TabId)
    {
        if (!IsOpen(TabId))
        {
            if (curTabId != _noTab && curTabId != TabId)
            {
                RequestList(curTabId);
            }
            return false;
        }
        if (TabId != curTabId)
        {
            curTabId = TabId;
            if (!panelArray.ContainsKey(TabId))
            {
                panelArray[TabId] = CreatePage(TabId);
            }
            foreach (var (id, page) in panelArray)
            {
                page.Owner.SetActive(id == TabId);
            }
            Controls.Get<Label>("Text_Title").Text = Text(_titles[TabId]);
            _ownRank = _noRank;
            Controls.Get<Label>("Text_MySelf").Text = ""; // set by the server's answer
            _glow?.Show(false); // the glow of the league's reward button; the server's answer shows it again
            SetTopMySelfAreaShowHide(); // updates the controls beside the player's rank
        }
        RequestList(TabId);
        return true;
    }

    /// <summary>Whether the Peak Arena is open to the player. If it isn't, tells the player how many points it takes.</summary>
    public static bool CheckPeakArenaOrExplain()
    {
        const int opensAtPointsText = 306064;
        var isOpen = RealTimeArenaSys.GetInstance().GetPeakArenaData() is { IsOpen: true };
        if (!isOpen)
        {
            var lowestStep = SchemeMgr.singleton.GetArenaInfoMgr().GetPeakArenaClassInfo(ClassId: 0).AreaRewardInfoList[0];
            Toast(Text(opensAtPointsText, lowestStep.MinFra.ToString())); // MinFra: the points at which the step begins
        }
        return isOpen;
    }

    /// <summary>Whether a ranking is open to the player. If it isn't, tells the player what is missing.</summary>
    private static bool IsOpen(int tab)
    {
        if (tab == Peak)
        {
            return CheckPeakArenaOrExplain();
        }
        return tab == Raids || PlayerSys.GetInstance().CheckFunctionOrExplain(tab == Showdown ? Feature.Showdown : Feature.Rankings);
    }

    private RankPage CreatePage(int tab) => tab switch
    {
        League => CreateLeaguePage(),
        Players => CreatePlayersPage(),
        Guilds => CreateGuildsPage(),
        _ => CreateArenaPage(),
    };

    private T CreatePage<T>(AssetInfo skin) where T : RankPage, new() =>
        ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Content").Transform)!.AddComponent<T>();

    private void RequestList(int tab)
    {
        switch (tab)
        {
            case League:
                OnRefreshDataEvent(); // requests the list of the league
                break;
            case Players:
                OnRequestTopRankList(isGlobal);
                break;
            case Guilds:
                OnRequestTopGuildList(isGlobalGuild);
                break;
            default:
                RequestArenaRanking((EM_ARENA_TYPE)(tab - Showdown)); // the types of arenas are numbered in the order of the tabs
                break;
        }
    }

    private T? PageOf<T>(int tab) where T : RankPage => panelArray.GetValueOrDefault(tab) as T;

    /// <summary>Shows the controls that the current ranking has beside the player's rank.</summary>
    private void SetTopMySelfAreaShowHide()
    {
        Controls.Get("Button_Info").SetActive(curTabId == Raids);
        Controls.Get("Button_TopReward").SetActive(curTabId == League);
        ShowTimeOfLeague();
        Controls.Get("Button_GuildAdd").SetActive(curTabId == Guilds && !GuildSys.GetInstance().hasGuild);
        Controls.Get("Image_ArenaPoint").SetActive(curTabId == Showdown);
        Controls.Get("Image_ArenaDuan").SetActive(curTabId == Peak);
    }

    private void TurnToSelfRank()
    {
        if (_ownRank >= 0)
        {
            panelArray[curTabId].TurnToSelfRank(_ownRank - RankPodium.Places); // the first ranks stand on the podium, and not in the list
        }
    }

    /// <param name="rank">The player's rank, from 0; below 0 for none.</param>
    private void ShowOwnRank(int rank)
    {
        _ownRank = rank;
        Controls.Get<Label>("Text_MySelf").Text = rank < 0 ? Text(SharedTexts.Unranked) : $"{Text(_yourRankText)}{Colon}{rank + 1}";
    }
}
