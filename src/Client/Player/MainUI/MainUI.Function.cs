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
using Vantor.UI.WorldMap;

namespace Vantor.UI.Main;

/// <summary>
/// The part of the main screen that leads to the features, which open as the player advances. To add a feature, draw its button in
/// Canvas_Main.prefab, add the button to <see cref="_buttons"/>, and what it opens to <see cref="_openActions"/>.
/// </summary>
public sealed partial class MainUI
{
    /// <summary>
    /// The buttons of the features. Before its feature opens, a button is either hidden, or grey and tells the player what is missing.
    /// </summary>
    private static readonly (string Name, FunctionOpenType Feature, bool IsHiddenBefore)[] _buttons =
    [
        ("Btn_Menu_Guild", FunctionOpenType.联盟, true),
        ("Btn_LayoutManager", FunctionOpenType.家园编辑1, true),
        ("Btn_Menu_Draw", FunctionOpenType.抽卡, true),
        ("Btn_Menu_Role", FunctionOpenType.英雄, true),
        ("Btn_Rank", FunctionOpenType.排行榜, true),
        ("Btn_Friend", FunctionOpenType.好友, true),
        ("Btn_Menu_Item", FunctionOpenType.背包, false),
        ("Btn_Building", FunctionOpenType.建造, false),
        ("Btn_Menu_Achievement", FunctionOpenType.成就, false),
        ("Btn_Mail", FunctionOpenType.邮件, false),
        ("GO_ChatFriend", FunctionOpenType.聊天, false),
        ("Button_Mall", FunctionOpenType.商城, false),
        ("Btn_LimitActivity", FunctionOpenType.限时活动, false),
        ("Btn_FirstCharge", FunctionOpenType.首充, false),
        ("Button_Activity", FunctionOpenType.活动中心, false),
        ("Btn_QuestList", FunctionOpenType.主线任务, false),
    ];

    /// <summary>What opens each feature, also for other panels that lead the player there. The optional number is usually a tab.</summary>
    private static readonly Dictionary<FunctionOpenType, Action<MainUI, int?>> _openActions = new()
    {
        [FunctionOpenType.战斗力] = static (_, tab) => OpenAchievement(tab ?? AccountSettingPanel.Profile),
        [FunctionOpenType.成就] = static (_, tab) => OpenAchievement(tab ?? AccountSettingPanel.Achievements),
        [FunctionOpenType.战勋系统] = static (_, _) => UIMgr.instance.OpenPanel<FeatsPanel>(),
        [FunctionOpenType.背包] = static (main, _) => main.OnBtn_Menu_ItemClick(),
        [FunctionOpenType.英雄] = static (main, guide) => main.ShowHeroList(guide == 1),
        [FunctionOpenType.图鉴系统] = static (main, _) => main.ShowHeroList(Guide: true),
        [FunctionOpenType.共鸣水晶] = static (_, _) => UIMgr.instance.OpenPanel<HeroSyncPanel>(),
        [FunctionOpenType.试炼幻境] = static (_, _) => KingExpeditionSys.Enter(),
        [FunctionOpenType.天空竞技场] = static (_, _) => SkyArenaViewPanel.Open(),
        [FunctionOpenType.巅峰对决] = static (_, _) => OpenPeakArena(),
        [FunctionOpenType.勇者对决] = static (_, _) => OpenShowdown(),
        [FunctionOpenType.藏宝图任务] = static (_, _) => UIMgr.instance.OpenPanel<TreasureQuestPanel>(),
        [FunctionOpenType.怪物攻城] = static (_, _) => UIMgr.instance.OpenPanel<MonsterSiegePanel>(),
        [FunctionOpenType.家园保卫战] = static (_, _) => UIMgr.instance.OpenPanel<BattleInletPanel>().OpenHomeLandDefTab(),
        [FunctionOpenType.抽卡] = static (main, _) => main.OnBtn_Menu_DrawClick(),
        [FunctionOpenType.掠夺] = static (_, _) => UIMgr.instance.OpenPanel<BattleInletPanel>().OpenPlunderTab(),
        [FunctionOpenType.主线任务] = static (_, tab) => QuestPanel.Open(tab),
        [FunctionOpenType.日常任务] = static (_, _) => QuestPanel.Open(QuestTabs.Daily),
        [FunctionOpenType.周常任务] = static (_, _) => QuestPanel.Open(QuestTabs.Weekly),
        [FunctionOpenType.王国悬赏] = static (_, _) => QuestPanel.Open(QuestTabs.Orders),
        [FunctionOpenType.家园编辑1] = static (_, _) => OnBtn_LayoutManagerClick(),
        [FunctionOpenType.家园编辑2] = static (_, _) => OnBtn_LayoutManagerClick(),
        [FunctionOpenType.家园编辑3] = static (_, _) => OnBtn_LayoutManagerClick(),
        [FunctionOpenType.大地图] = static (main, _) =>
        {
            if (SceneController.CurView == E_ViewStatus.HOME)
            {
                main.OnBtnWorldClick();
            }
        },
        [FunctionOpenType.排行榜] = static (_, tab) => OnBtnRankClick(tab ?? RankPanel.Guilds),
        [FunctionOpenType.好友] = static (main, _) => main._chat.OnBtn_FriendClick(),
        [FunctionOpenType.聊天] = static (main, _) => main._chat.OnBtn_ChatFriendClick(),
        [FunctionOpenType.邮件] = static (_, tab) => MailCorner.OnBtn_MailClick(tab),
        [FunctionOpenType.活动中心] = static (_, tab) => ActivityBasePanel.Open((UiActivityType?)tab),
        [FunctionOpenType.限时活动] = static (_, _) => UIMgr.instance.OpenPanel<OperatingActivitiesPanel>().ShowCurActivitie(),
        [FunctionOpenType.首充] = static (_, _) => UIMgr.instance.OpenPanel<ActivityBasePanel>().ShowFirstChargeTabView(),
        [FunctionOpenType.商城] = static (_, _) => MallPanel.Open(MallPanel.Gifts),
        [FunctionOpenType.钻石购买] = static (_, _) => MallPanel.Open(MallPanel.Gems),
        [FunctionOpenType.玩法商店入口] = static (_, shop) => MallPanel.Open(MallPanel.Shops, shop ?? MallPanel_Shop.Town),
        [FunctionOpenType.荣耀商店] = static (_, _) => MallPanel.Open(MallPanel.Shops, MallPanel_Shop.Arena),
        [FunctionOpenType.钻石商店] = static (_, _) => MallPanel.Open(MallPanel.Shops, MallPanel_Shop.Gems),
        [FunctionOpenType.友情商店] = static (_, _) => MallPanel.Open(MallPanel.Shops, MallPanel_Shop.Friends),
        [FunctionOpenType.初级竞技场犒赏] = static (_, _) => MallPanel.Open(MallPanel.Passes, (int)BattlePassType.ArenaRank),
        [FunctionOpenType.高级竞技场犒赏] = static (_, _) => MallPanel.Open(MallPanel.Passes, (int)BattlePassType.TopArena),
        [FunctionOpenType.领主基金] = static (_, _) => MallPanel.OpenLordLvGift(),
        [FunctionOpenType.皮肤系统] = static (_, _) => UIMgr.instance.OpenPanel<SkinPanel>(),
        [FunctionOpenType.钻石购买资源包] = static (_, _) => MallPanel.Open(MallPanel.Gifts),
        [FunctionOpenType.联盟] = static (_, _) => GuildCorner.OnBtn_Menu_GuildClick(),
        [FunctionOpenType.多人副本] = static (_, _) => UIMgr.instance.OpenPanel<PlotListPanel>(),
        [FunctionOpenType.建造] = static (main, menu) =>
        {
            if (menu != null)
            {
                main.OnBtnMenuBuildClick();
                return;
            }
            main.OnBtn_BuildingClick();
        },
        [FunctionOpenType.组队] = static (_, _) => Log.Error("无入口"), // teams and the town shop are found on the world map
        [FunctionOpenType.主城商店] = static (_, _) => Log.Error("无入口"),
    };

    private static bool IsOpen(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOpened(feature);

    /// <summary>Whether a feature is open. If not, tells the player what is missing.</summary>
    private static bool AskForFeature(FunctionOpenType feature) => PlayerSys.GetInstance().AskForFunction(feature);

    private void InitFunction()
    {
        Controls.OnClick("Button_ShowBattleRecord_Test", OnButton_ShowBattleRecord_TestClick);
        Controls.Get("Button_ShowBattleRecord_Test").SetActive(VersionManager.IsDebug);
        foreach (var (name, feature, _) in _buttons)
        {
            Controls.OnClick(name, () => Enter(feature));
        }
        Controls.OnClick("Button_Arena", () => OpenFeature(FunctionOpenType.天空竞技场)); // these two buttons also work for new players, who train in the arena
        Controls.OnClick("Btn_KingExpedition", () => OpenFeature(FunctionOpenType.试炼幻境));
    }

    /// <summary>Updates the buttons of all features. A visible button stays visible, even if its feature closes.</summary>
    /// <param name="Force">Whether to hide the buttons of closed features all the same.</param>
    private void RefreshFunctionUI(bool Force)
    {
        foreach (var (name, feature, isHiddenBefore) in _buttons)
        {
            var button = Controls.Get(name);
            if (isHiddenBefore)
            {
                CheckFunctionOpen2(button, feature, Force);
            }
            else
            {
                button.SetGrey(!IsOpen(feature));
            }
        }
        Controls.Get("GO_ToWorld").SetGrey(!IsOpen(FunctionOpenType.大地图));
    }

    private static void CheckFunctionOpen2(SceneObject button, FunctionOpenType feature, bool Force)
    {
        if (Force || !button.ActiveSelf)
        {
            button.SetActive(IsOpen(feature));
        }
    }

    private void RefreshFunctionOpen()
    {
        RefreshFunctionUI(Force: false);
        CheckFunctionOpen();
    }

    /// <summary>Updates what else depends on open features: the activities, the number of builders, and the button for buying gems.</summary>
    private void CheckFunctionOpen()
    {
        ShowBuildingList();
        _activities.ResizeGO_Activity_Base();
        _PlayerResourcesPanel!.CheckShowImage_Gem();
    }

    private void RegisterSysMsg_Function()
    {
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Info, On_SMT_KingExpedtion_Info);
        this.Hear<MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT>(SysMessageTypes.SMT_KingExpedtion_Result, On_SMT_KingExpedtion_Result);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, RefreshFunctionOpen);
        this.Hear<int?>(SysMessageTypes.SMT_OpenFunction, On_SMT_OpenFunction);
    }

    /// <param name="Result">The feature, a <see cref="FunctionOpenType"/>.</param>
    /// <param name="aData">An optional tab or page of the feature.</param>
    private void On_SMT_OpenFunction(int Result, int? aData) => Enter((FunctionOpenType)Result, aData);

    private void On_SMT_KingExpedtion_Info()
    {
        RefreshFunctionOpen();
        Buildings.CheckBuildingUpdate(true);
    }

    /// <summary>Updates the features after a victory in the expedition, because only victories open some.</summary>
    private void On_SMT_KingExpedtion_Result(MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT end)
    {
        if (end is { RetCode: 0, Result: true })
        {
            RefreshFunctionOpen();
            RefreshLimitActivityList();
        }
    }

    /// <summary>Updates the events with guest heroes, some of which start at a certain stage.</summary>
    private static void RefreshLimitActivityList()
    {
        Activity_LimitHeroSys.GetInstance().RefreshLimitHeroList();
        Activity_HeroRewardSys.GetInstance().RequestLoadList();
    }

    private void Enter(FunctionOpenType feature, int? tab = null)
    {
        if (AskForFeature(feature))
        {
            OpenFeature(feature, tab);
        }
    }

    private void OpenFeature(FunctionOpenType feature, int? tab = null)
    {
        if (feature == FunctionOpenType.天空竞技场 && FightCorner.IsSeasonOver())
        {
            return;
        }
        if (LeadsToFights(feature) && WorldUIUtil.singleton.IsBorderlandMatching(showTips: true))
        {
            return;
        }
        if (_openActions.TryGetValue(feature, out var way))
        {
            EndCurrentAction();
            UIMgr.instance.MakeRoom(UILayer.Panel);
            way(this, tab);
        }
    }

    /// <summary>Whether a feature leads to battles. These are closed to players who are in the queue for the borderland.</summary>
    private static bool LeadsToFights(FunctionOpenType feature) =>
        feature is FunctionOpenType.试炼幻境 or FunctionOpenType.天空竞技场 or FunctionOpenType.巅峰对决 or FunctionOpenType.勇者对决 or FunctionOpenType.家园保卫战 or FunctionOpenType.掠夺;

    /// <param name="tab">A tab of <see cref="AccountSettingPanel"/>.</param>
    private static void OpenAchievement(int tab) => UIMgr.instance.OpenPanel<AccountSettingPanel>().SetTab(tab);

    private void OnBtn_Menu_ItemClick()
    {
        _seenFeatures.Add(FunctionOpenType.背包);
        UIMgr.instance.OpenPanel<ItemViewPanel>().RequestItemData(BagCells.All);
    }

    private void OnBtn_Menu_DrawClick()
    {
        _seenFeatures.Add(FunctionOpenType.抽卡);
        UIMgr.instance.CloseAll();
        UIMgr.instance.OpenPanel<HeroCardPumpingPanel>();
    }

    private static void OnBtnRankClick(int tab)
    {
        if (AskForFeature(FunctionOpenType.联盟))
        {
            UIMgr.instance.OpenPanel<RankPanel>().SelectArenaTab(tab);
        }
    }

    /// <summary>Whether the showdown's season ends within 25 minutes. Neither arena opens then, and the player is told so.</summary>
    private static bool IsSeasonEnding()
    {
        const int seasonLast25Min = 1500;
        return ArenaSeason.IsClosing(ArenaSys.GetInstance().GetArenaRemainTime(), seasonLast25Min);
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
        if (RankPanel.AskForPeakArena() && !IsSeasonEnding())
        {
            UIMgr.instance.OpenPanel<BattleInletPanel>().OpenPeakArenaTab();
        }
    }

    /// <summary>For developers: replays a battle from a report file, which they have to put into the folder first.</summary>
    private static void OnButton_ShowBattleRecord_TestClick() =>
        BattleScheduler.singleton.ShowBattleRecord($"{AssetBundlePath.GetInstance().StreamingAssetPathUrl}/BattleRec/12870401.p").Forget();

    private static void OnBtn_LayoutManagerClick()
    {
        HideBars();
        UIMgr.instance.OpenPanel<LayoutManagerList>();
    }

    /// <summary>Ends what the player is doing, such as moving a building, before another feature opens.</summary>
    private void EndCurrentAction()
    {
        UIMgr.instance.ClosePanelImmediately<GarrisonPanel>(); // this panel leaves the buttons above it visible, so it may still be open
        if (BuildingMove.GetInstance().GetIsMove())
        {
            BuildingMove.GetInstance().SetisShowList(false); // the list of buildings stays closed, because the player has chosen something else
            SelfSceneController.GetInstance().DownMoveBuilding();
            CloseBuildingButton();
        }
    }
}
