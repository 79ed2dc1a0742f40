using DuplicateMsg;
using Vantor.Battle;
using Vantor.Game.Building;
using Vantor.Sys.Activity;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Mall;
using Vantor.Sys.Quest;
using Vantor.Tools;
using Vantor.UI.Account;
using Vantor.UI.Activity;
using Vantor.UI.Activity.OperatingActivities;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.HeroCard;
using Vantor.UI.Item;
using Vantor.UI.LayoutManager;
using Vantor.UI.Mall;
using Vantor.UI.MonsterSiege;
using Vantor.UI.Plot;
using Vantor.UI.Quest;
using Vantor.UI.Rank;
using Vantor.UI.Role;
using Vantor.UI.Shop;
using Vantor.UI.Skin;
using Vantor.UI.Treasure;

namespace Vantor.UI.Main;

/// <content>
/// The part of the main screen that leads to the features, which open as the player advances. To add a feature, draw its button in
/// Canvas_Main.prefab, add the button to <see cref="_buttons"/>, and what it opens to <see cref="_openActions"/>.
/// </content>
public sealed partial class MainUI
{
    /// <summary>The buttons of the features. Before its feature opens, a button is either hidden or grey.</summary>
    private static readonly (string Name, FunctionOpenType Function, bool IsHiddenBefore)[] _buttons =
    [
        ("Btn_Menu_Guild", Feature.Guild, true),
        ("Btn_LayoutManager", Feature.Layout1, true),
        ("Btn_Menu_Draw", Feature.CardDraw, true),
        ("Btn_Menu_Role", Feature.Heroes, true),
        ("Btn_Rank", Feature.Rankings, true),
        ("Btn_Friend", Feature.Friends, true),
        ("Btn_Menu_Item", Feature.Bag, false),
        ("Btn_Building", Feature.Construction, false),
        ("Btn_Menu_Achievement", Feature.Achievements, false),
        ("Btn_Mail", Feature.Mail, false),
        ("GO_ChatFriend", Feature.Chat, false),
        ("Button_Mall", Feature.Mall, false),
        ("Btn_LimitActivity", Feature.LimitedTimeEvents, false),
        ("Btn_FirstCharge", Feature.FirstTopUp, false),
        ("Button_Activity", Feature.EventCentre, false),
        ("Btn_QuestList", Feature.MainQuests, false),
    ];

    /// <summary>What opens each feature. The optional number is usually a tab.</summary>
    private static readonly Dictionary<FunctionOpenType, Action<MainUI, int?>> _openActions = new()
    {
        [Feature.Profile] = static (_, tab) => OpenAchievement(tab ?? AccountSettingPanel.Profile),
        [Feature.Achievements] = static (_, tab) => OpenAchievement(tab ?? AccountSettingPanel.Achievements),
        [Feature.Feats] = static (_, _) => UIMgr.instance.OpenPanel<FeatsPanel>(),
        [Feature.Bag] = static (main, _) => main.OnBtn_Menu_ItemClick(),
        [Feature.Heroes] = static (main, guide) => main.ShowHeroList(Guide: guide == 1), // if guide is 1, a hint points to the handbook
        [Feature.HeroHandbook] = static (main, _) => main.ShowHeroList(Guide: true),
        [Feature.ResonanceCrystal] = static (_, _) => UIMgr.instance.OpenPanel<HeroSyncPanel>(),
        [Feature.Expedition] = static (_, _) => KingExpeditionSys.Enter(),
        [Feature.SkyArena] = static (_, _) => SkyArenaViewPanel.Open(),
        [Feature.PeakArena] = static (_, _) => OpenPeakArena(),
        [Feature.Showdown] = static (_, _) => OpenShowdown(),
        [Feature.TreasureMaps] = static (_, _) => UIMgr.instance.OpenPanel<TreasureQuestPanel>(),
        [Feature.MonsterSiege] = static (_, _) => UIMgr.instance.OpenPanel<MonsterSiegePanel>(),
        [Feature.HomelandDefence] = static (_, _) => UIMgr.instance.OpenPanel<BattleInletPanel>().OpenHomeLandDefTab(),
        [Feature.CardDraw] = static (main, _) => main.OnBtn_Menu_DrawClick(),
        [Feature.Raids] = static (_, _) => UIMgr.instance.OpenPanel<BattleInletPanel>().OpenPlunderTab(),
        [Feature.MainQuests] = static (_, tab) => QuestPanel.Open(tab),
        [Feature.DailyQuests] = static (_, _) => QuestPanel.Open(QuestTabs.Daily),
        [Feature.WeeklyQuests] = static (_, _) => QuestPanel.Open(QuestTabs.Weekly),
        [Feature.KingdomOrders] = static (_, _) => QuestPanel.Open(QuestTabs.Orders),
        [Feature.Layout1] = static (_, _) => OnBtn_LayoutManagerClick(),
        [Feature.Layout2] = static (_, _) => OnBtn_LayoutManagerClick(),
        [Feature.Layout3] = static (_, _) => OnBtn_LayoutManagerClick(),
        [Feature.WorldMap] = static (main, _) =>
        {
            if (SceneController.CurView == E_ViewStatus.HOME)
            {
                main.OnBtnWorldClick();
            }
        },
        [Feature.Rankings] = static (_, tab) => OnBtnRankClick(tab ?? RankPanel.Guilds),
        [Feature.Friends] = static (main, _) => main._chat.OnBtn_FriendClick(),
        [Feature.Chat] = static (main, _) => main._chat.OnBtn_ChatFriendClick(),
        [Feature.Mail] = static (_, tab) => MailCorner.OnBtn_MailClick(tab),
        [Feature.EventCentre] = static (_, tab) => ActivityBasePanel.Open((UiActivityType?)tab),
        [Feature.LimitedTimeEvents] = static (_, _) => UIMgr.instance.OpenPanel<OperatingActivitiesPanel>().ShowCurActivitie(),
        [Feature.FirstTopUp] = static (_, _) => UIMgr.instance.OpenPanel<ActivityBasePanel>().ShowFirstChargeTabView(),
        [Feature.Mall] = static (_, _) => MallPanel.Open(MallPanel.Gifts),
        [Feature.GemPacks] = static (_, _) => MallPanel.Open(MallPanel.Gems),
        [Feature.Shops] = static (_, shop) => MallPanel.Open(MallPanel.Shops, shop ?? MallPanel_Shop.Town),
        [Feature.ArenaShop] = static (_, _) => MallPanel.Open(MallPanel.Shops, MallPanel_Shop.Arena),
        [Feature.GemShop] = static (_, _) => MallPanel.Open(MallPanel.Shops, MallPanel_Shop.Gems),
        [Feature.FriendshipShop] = static (_, _) => MallPanel.Open(MallPanel.Shops, MallPanel_Shop.Friends),
        [Feature.RaidPass] = static (_, _) => MallPanel.Open(MallPanel.Passes, (int)BattlePassType.ArenaRank),
        [Feature.PeakArenaPass] = static (_, _) => MallPanel.Open(MallPanel.Passes, (int)BattlePassType.TopArena),
        [Feature.LevelGifts] = static (_, _) => MallPanel.OpenLordLvGift(),
        [Feature.IslandLooks] = static (_, _) => UIMgr.instance.OpenPanel<SkinPanel>(),
        [Feature.ResourcePacks] = static (_, _) => MallPanel.Open(MallPanel.Gifts),
        [Feature.Guild] = static (_, _) => GuildCorner.OnBtn_Menu_GuildClick(),
        [Feature.TeamDungeon] = static (_, _) => UIMgr.instance.OpenPanel<PlotListPanel>(),
        // With a number, opens the list for unlocking and upgrading kinds of buildings; otherwise the list for placing buildings.
        [Feature.Construction] = static (main, menu) =>
        {
            if (menu != null)
            {
                main.OnBtnMenuBuildClick();
                return;
            }
            main.OnBtn_BuildingClick();
        },
        // The next two features can't be opened from here. Teams are formed on the world map, and the town shop is a tab of Feature.Shops.
        [Feature.Teams] = static (_, _) => Log.Error("无入口"), // "no way in"
        [Feature.TownShop] = static (_, _) => Log.Error("无入口"),
    };

    private static bool IsOpen(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOpened(feature);

    /// <summary>Whether a feature is open. If not, tells the player what is missing.</summary>
    private static bool CheckFeatureOrExplain(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOrExplain(feature);

    private void InitFeatures()
    {
        Controls.OnClick("Button_ShowBattleRecord_Test", OnButton_ShowBattleRecord_TestClick);
        Controls.Get("Button_ShowBattleRecord_Test").SetActive(VersionManager.IsDebug);
        foreach (var (name, feature, _) in _buttons)
        {
            Controls.OnClick(name, () =>
            {
                if (_removalPause.IsOver)
                {
                    Enter(feature);
                }
            });
        }
        // These two buttons work even before their features open, because new players have their first battles there.
        Controls.OnClick("Button_Arena", () => OpenFeature(Feature.SkyArena));
        Controls.OnClick("Btn_KingExpedition", () => OpenFeature(Feature.Expedition));
    }

    /// <summary>Updates the buttons of all features.</summary>
    /// <param name="Force">Whether buttons can also be hidden. If false, a visible button stays visible.</param>
    private void RefreshFunctionUI(bool Force)
    {
        foreach (var (name, feature, isHiddenBefore) in _buttons)
        {
            var button = Controls.Get(name);
            if (isHiddenBefore)
            {
                CheckFunctionOpen2(button, feature, Force); // shows or hides the button
            }
            else
            {
                button.SetGrey(!IsOpen(feature));
            }
        }
        Controls.Get("GO_ToWorld").SetGrey(!IsOpen(Feature.WorldMap));
        Controls.Get("Btn_OnlineReward").SetGrey(!IsOpen(Feature.EventCentre)); // leads to a tab of the event centre
    }

    /// <summary>Shows the button of a feature if the feature is open.</summary>
    /// <param name="Force">Whether to hide the button if the feature is closed. If false, a visible button stays visible.</param>
    private static void CheckFunctionOpen2(SceneObject button, FunctionOpenType feature, bool Force)
    {
        if (Force || !button.ActiveSelf)
        {
            button.SetActive(IsOpen(feature));
        }
    }

    /// <summary>Updates everything that depends on which features are open: their buttons, and what <see cref="CheckFunctionOpen"/> updates.</summary>
    private void RefreshFunctionOpen()
    {
        RefreshFunctionUI(Force: false); // the buttons of the features
        CheckFunctionOpen();
    }

    /// <summary>Updates the number of builders, the events, and the button for buying gems, which depend on open features.</summary>
    private void CheckFunctionOpen()
    {
        ShowBuildingList(); // the number of free builders
        _events.ResizeGO_Activity_Base();
        _PlayerResourcesPanel!.CheckShowImage_Gem();
    }

    private void RegisterSysMsg_Function()
    {
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Info, On_SMT_KingExpedtion_Info);
        this.Hear<MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT>(SysMessageTypes.SMT_KingExpedtion_Result, UpdateAfterVictory);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, RefreshFunctionOpen);
        this.Hear<int?>(SysMessageTypes.SMT_OpenFunction, On_SMT_OpenFunction);
    }

    /// <param name="Result">The feature, a <see cref="FunctionOpenType"/>.</param>
    /// <param name="aData">An optional tab or page of the feature.</param>
    private void On_SMT_OpenFunction(int Result, int? aData) => Enter((FunctionOpenType)Result, aData);

    private void On_SMT_KingExpedtion_Info()
    {
        RefreshFunctionOpen();
        Buildings.CheckBuildingUpdate(notifiesScreens: true); // updates the marks on buildings that can be upgraded, also on open screens
    }

    /// <summary>Updates the features after a victory in the expedition, because it may have opened some of them.</summary>
    private void UpdateAfterVictory(MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT end)
    {
        if (end is { RetCode: 0, Result: true })
        {
            RefreshFunctionOpen();
            RefreshLimitActivityList();
        }
    }

    /// <summary>Updates the guest heroes and the gifts for heroes' stars, which open at certain stages.</summary>
    private static void RefreshLimitActivityList()
    {
        Activity_LimitHeroSys.GetInstance().RefreshLimitHeroList();
        Activity_HeroRewardSys.GetInstance().RequestLoadList();
    }

    /// <summary>Opens a feature, or tells the player what is missing.</summary>
    private void Enter(FunctionOpenType feature, int? tab = null)
    {
        if (CheckFeatureOrExplain(feature))
        {
            OpenFeature(feature, tab);
        }
    }

    /// <summary>Opens a feature without checking that it is open to the player.</summary>
    private void OpenFeature(FunctionOpenType feature, int? tab = null)
    {
        if (feature == Feature.SkyArena && BattleCorner.WarnIfSeasonEnds())
        {
            return; // for players of the Peak Arena, the Sky Arena closes too when the season ends
        }
        if (_openActions.TryGetValue(feature, out var open))
        {
            PutDownBuilding();
            UIMgr.instance.ClosePanelsAbove(UILayer.Panel);
            open(this, tab);
        }
    }

    /// <summary>Opens a tab of the player's profile, not only the achievements.</summary>
    /// <param name="tab">The tab's number, a constant of <see cref="AccountSettingPanel"/>.</param>
    private static void OpenAchievement(int tab) => UIMgr.instance.OpenPanel<AccountSettingPanel>().SetTab(tab);

    private void OnBtn_Menu_ItemClick()
    {
        _seenFeatures.Add(Feature.Bag); // hides the bag's dot until something changes
        UIMgr.instance.OpenPanel<ItemViewPanel>().RequestItemData(BagCells.All);
    }

    private void OnBtn_Menu_DrawClick()
    {
        _seenFeatures.Add(Feature.CardDraw); // hides the dot, unless there is a reward to claim
        UIMgr.instance.CloseAll();
        UIMgr.instance.OpenPanel<HeroCardPumpingPanel>();
    }

    private static void OnBtnRankClick(int tab)
    {
        if (CheckFeatureOrExplain(Feature.Guild)) // the rankings open together with the guilds
        {
            UIMgr.instance.OpenPanel<RankPanel>().SelectArenaTab(tab);
        }
    }

    /// <summary>
    /// Whether the showdown's season ends within 25 minutes. If so, tells the player. The main screen then opens neither the showdown nor the Peak Arena.
    /// </summary>
    private static bool IsSeasonEnding()
    {
        const int seasonLast25Min = 25 * 60; // seconds
        return ArenaSeason.WarnIfClosing(ArenaSys.GetInstance().GetArenaRemainTime(), seasonLast25Min);
    }

    private static void OpenShowdown()
    {
        if (!IsSeasonEnding())
        {
            UIMgr.instance.OpenPanel<BattleInletPanel>().OpenArenaTab();
        }
    }

    private static void OpenPeakArena()
    {
        if (RankPanel.CheckPeakArenaOrExplain() && !IsSeasonEnding())
        {
            UIMgr.instance.OpenPanel<BattleInletPanel>().OpenPeakArenaTab();
        }
    }

    /// <summary>For developers: replays a battle from a report file that they have put into the folder.</summary>
    private static void OnButton_ShowBattleRecord_TestClick() =>
        BattleScheduler.singleton.ShowBattleRecord($"{AssetBundlePath.GetInstance().StreamingAssetPathUrl}/BattleRec/12870401.p").Forget();

    private static void OnBtn_LayoutManagerClick()
    {
        HideButtonBars();
        UIMgr.instance.OpenPanel<LayoutManagerList>();
    }

    /// <summary>Puts down the building that the player holds, and ends the selection, before another feature opens.</summary>
    private void PutDownBuilding()
    {
        UIMgr.instance.ClosePanelImmediately<GarrisonPanel>(); // may be open, because it doesn't cover all buttons of the main screen
        if (BuildingMove.GetInstance().GetIsMove())
        {
            BuildingMove.GetInstance().SetisShowList(isAllowed: false); // the list of buildings stays closed, because the player has chosen something else
            SelfSceneController.GetInstance().DownMoveBuilding();
            CloseBuildingButton();
        }
        BuildingMove.GetInstance().Deselect(); // otherwise the next Escape would only end the selection, which is no longer visible
    }
}
