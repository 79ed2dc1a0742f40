using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Data.Language;
using Vantor.Game.Building;
using Vantor.Sys.Building;
using Vantor.Sys.Chat;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.UI;
using Vantor.UI.Base;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.LayoutManager;
using Vantor.UI.Main;
using Vantor.UI.Role;
using CameraMove = Vantor.Game.Map.CameraMove;

namespace Vantor.Tests.Player;

/// <summary>Tests the main screen: its buttons, red dots, short messages, quest card and level banner.</summary>
public sealed class MainScreenTests
{
    [Fact]
    public void Main_screen_shows_the_player_and_opens_no_locked_features()
    {
        using var game = TestGame.Playing();
        Assert.Equal(("Newcomer", "1"), (game.TextOf("Text_PlayerName"), game.TextOf("Text_Lv")));
        Assert.False(game.IsShown("Btn_Menu_Guild"));

        game.Press("Button_Mall"); // visible, although the mall is still locked
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal("Unlocks at level 4", game.TextOf("Text_Msg1"));
        game.Pass(2.5);
        Assert.False(game.IsShown("Text_Msg1"));

        ChatSys.GetInstance().HasNews = true;
        game.Pass(1);
        Assert.False(game.IsShown("RedPoint_Chat")); // the chat is still locked
        game.ReachLevel(8);
        game.Until(() => game.IsShown("RedPoint_Chat"));
    }

    [Theory]
    [InlineData(Feature.Layout2)]
    [InlineData(Feature.WorldMap)]
    public void Other_screens_can_open_the_layouts_and_the_world_map(FunctionOpenType feature)
    {
        using var game = TestGame.Playing();
        game.ReachLevel(14);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)feature, null); // the message that other screens send
        game.Until(() => feature == Feature.WorldMap ? SceneController.CurView == E_ViewStatus.WORLD : UIMgr.instance.PanelOpened<LayoutManagerList>());
    }

    [Fact]
    public void Hidden_bars_return_to_their_place()
    {
        using var game = TestGame.Playing();
        var bar = Scene.Find("Canvas_Main(Clone)")!.GetComponent<ControlIndex>()!.Get("GO_BL");
        var restState = GetBarState();
        HideBars();
        game.Pass(0.1);
        ShowBars(); // while the bars are still sliding away
        game.Pass(2);
        Assert.Equal(restState, GetBarState());

        HideBars();
        game.Pass(1);
        Assert.NotEqual(restState, GetBarState());
        ShowBars();
        game.Pass(1);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_UI_HideMainUI, 0, null);
        game.Pass(0.5);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_UI_ShowMainUI, 0, null);
        game.Pass(1);
        Assert.Equal(restState, GetBarState());

        (Vector3 Position, Vector3 Scale, float Alpha) GetBarState() => (bar.Transform.LocalPosition, bar.Transform.LocalScale, bar.GetComponent<CanvasGroup>()!.Alpha);

        static void HideBars() => SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 1, null);

        static void ShowBars() => SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 0, null);
    }

    [Fact]
    public void Hidden_bars_return_to_their_place_in_a_window_of_another_shape()
    {
        using var game = TestGame.Playing();
        var bars = Array.ConvertAll(["GO_BL", "GO_BR"], static name => (RectTransform)Scene.Find("Canvas_Main(Clone)")!.GetComponent<ControlIndex>()!.Get(name).Transform);
        var places = Array.ConvertAll(bars, static bar => bar.AnchoredPosition);
        foreach (var (width, height) in ((int, int)[])[(1900, 700), (800, 900)])
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 1, null); // hides the bars
            game.Pass(1);
            Assert.NotEqual(places, Array.ConvertAll(bars, static bar => bar.AnchoredPosition));
            game.Resize(width, height);
            game.Pass(0.1);
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 0, null); // shows them again
            game.Pass(1);
            Assert.Equal(places, Array.ConvertAll(bars, static bar => bar.AnchoredPosition));
        }
    }

    [Fact]
    public void At_most_five_dots_are_red_at_a_time()
    {
        string[] dotNames = ["Image_Mail_Flag", "RedPoint_Activity", "Image_Draw_Flag", "Image_Mall_Flag", "Image_QuestList_Flag", "Image_LimitActivity_Flag", "Image_AchievementMenu_Flag"];
        using var game = TestGame.Playing();
        PlayerSys.GetInstance().GetPlayerData().Level = 20;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerLevelUpdate, 20, null);
        game.Pass(2);

        var dots = Array.FindAll(dotNames, game.IsShown);
        Assert.True(dots.Length > 5, string.Join(' ', dots));
        // Red dots have their full size. All others are small and blue.
        Assert.Equal(5, dots.Count(static dot => Scene.Find("Canvas_Main(Clone)")!.GetComponent<ControlIndex>()!.Get(dot).Transform.LocalScale == Vector3.One));
    }

    [Fact]
    public void Arrow_on_the_heroes_disappears_when_the_player_looks_at_them()
    {
        using var game = TestGame.Playing();
        SysMgr.GetInstance().SendGMCommand("give 2001 100"); // fragments for more stars
        game.Until(() => game.IsShown("Image_Role_Flag") && MainUI.HERO_FLAG, "the arrow");
        game.Press("Btn_Menu_Role");
        game.Until(() => !game.IsShown("Image_Role_Flag") && !MainUI.HERO_FLAG);
        UIMgr.instance.OpenPanel<HeroMapPanel>().Show(race: 1); // the handbook, in which a page can be activated
        game.Until(static () => MainUI.HERO_FLAG);
    }

    /// <param name="answer">The server's result: 0 if the name has been changed, otherwise the reason why not.</param>
    [Theory]
    [InlineData(0, "Saved.")]
    [InlineData(2, "You can change your name every 3 days.")]
    [InlineData(1, "The name could not be changed. Error 1")]
    [InlineData(9, "The name could not be changed. Error 9")]
    public void Result_of_a_name_change_is_shown(int answer, string message)
    {
        using var game = TestGame.Playing();
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerNameUpdate, answer, null);
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal(message, game.TextOf("Text_Msg1"));
    }

    [Fact]
    public void Blocked_messages_are_not_shown()
    {
        using var game = TestGame.Playing();
        var bus = SysMessageMgr.GetInstance();
        bus.PostMessage(SysMessageTypes.SMT_ShowMessage, 0, "first");
        game.Until(() => game.IsShown("Text_Msg1"));

        bus.PostMessage(SysMessageTypes.SMT_ShowMessage_Block, 1, null); // hides the current message, and drops new ones
        bus.PostMessage(SysMessageTypes.SMT_ShowMessage, 0, "dropped");
        game.Pass(0.5);
        Assert.False(game.IsShown("Text_Msg1"));

        bus.PostMessage(SysMessageTypes.SMT_ShowMessage_Block, 0, null); // shows new messages again
        const int freeText = 33; // the number of the text "Free"
        bus.PostMessage(SysMessageTypes.SMT_ShowMessage, freeText, "ignored, because there is a text id");
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal("Free", game.TextOf("Text_Msg1"));
    }

    [Fact]
    public void New_day_is_announced_twice()
    {
        using var game = TestGame.Playing();
        var results = new List<int>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_CrossDay, (_, result, _) =>
        {
            results.Add(result);
            return true;
        });
        game.Pass(3);
        Assert.Empty(results);

        var yesterday = KingExpeditionSys.GetInstance().GetKingExpeditionData();
        game.Clock.Pass(86_400);
        game.Until(() => results.Count > 0);
        game.Pass(12);
        // The first message is for systems, to request the new data. The second one is for screens, to show it.
        Assert.Equal([SysMgr.NewDayBegins, SysMgr.NewDayIsLoaded], results);
        Assert.NotSame(yesterday, KingExpeditionSys.GetInstance().GetKingExpeditionData()); // the systems have requested their data for the new day
    }

    [Fact]
    public void Finished_quest_gives_its_reward_and_the_next_quest()
    {
        using var game = TestGame.Playing();
        Assert.Equal("Place a hero camp", game.TextOf("Text_Quest"));
        game.Press("Btn_Quest");
        game.Until(() => game.IsShown("BuildingLayListPanel(Clone)"));
        game.Press(Key.Escape);

        const int heroCamp = 7;
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        BuildingSys.GetInstance().CreateBuilding(heroCamp, 25, 35, Flag: 0); // 0 for a new building
        game.Until(() => game.IsShown("Image_Quest_Flag"));
        game.Press("Btn_Quest");
        game.Until(() => game.IsShown("RewardTip(Clone)"));

        Assert.Equal(gold + 500, PlayerSys.GetInstance().GetResource_Gold());
        game.Until(() => game.TextOf("Text_Quest") == "Place an arrow tower");
        Assert.False(game.IsShown("Image_Quest_Flag"));

        game.Press(Key.Escape);
        game.Pass(1);
        const int arrowTower = 40;
        SelfSceneController.GetInstance().CreateBuilding(arrowTower);
        game.Until(BuildingMove.GetInstance().GetIsMove);
        game.Press("Btn_Quest");
        game.Until(UIMgr.instance.HasPanel);
        Assert.False(BuildingMove.GetInstance().GetIsMove()); // a building that is still being moved is put down
    }

    [Fact]
    public void Locked_quest_shows_the_required_level()
    {
        using var game = TestGame.Playing();
        const int makeFriends = (int)Goal.Friends;
        var quest = SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(QuestSys.GetInstance().GetMainQuestData()!.Id)!;
        var formerGoal = quest.StepInfoList[0].SubType;
        quest.StepInfoList[0].SubType = makeFriends;
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Quset_Refresh, 0, null);
        Assert.Equal("Unlocks at level 6", game.TextOf("Text_QuestValue")); // the level at which the player can have friends
        quest.StepInfoList[0].SubType = formerGoal;
        quest.PlayerLv = 60;
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Quset_Refresh, 0, null);
        Assert.Equal("Unlocks at level 60", game.TextOf("Text_QuestValue"));
        game.Press("Btn_Quest");
        game.Until(() => game.IsShown("Text_Msg1") && game.TextOf("Text_Msg1").Contains("level 60", StringComparison.Ordinal));
    }

    [Fact]
    public void New_level_is_announced_after_the_rewards()
    {
        using var game = TestGame.Playing();
        UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([], "Rewards", "");
        PlayerSys.GetInstance().GetPlayerData().Level = 2;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerLevelUpdate, 2, null);
        game.Pass(1);
        Assert.False(game.IsShown("Text_CurLv"));
        PlayerSys.GetInstance().GetPlayerData().Level = 4; // as if further rewards had brought two levels at once
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerLevelUpdate, 4, null);

        game.Press(Key.Escape);
        game.Pass(1.5);
        Assert.Equal("4", game.TextOf("Text_CurLv"));
        var levels = SchemeMgr.singleton.GetAccountInfoMgr();
        var opened = game.TextOf("Text_Opened");
        int[] newLevels = [2, 3, 4];
        foreach (var feature in newLevels.SelectMany(levels.GetFunctionsOfLevel).Where(static feature => PlayerSys.GetInstance().CheckFunctionOpened(feature)))
        {
            var info = levels.GetFunctionInfo(feature)!;
            var isListed = info.DescId2 != info.DescId; // DescId2 is the text that introduces a new feature. Without such a text, DescId2 equals DescId.
            Assert.Equal(isListed, opened.Contains(GameStringMgr.GetInstance().GetGameString(info.NameId), StringComparison.Ordinal));
        }

        KingExpeditionSys.GetInstance().GetKingExpeditionData()!.CurStageId = 100101;
        UIMgr.instance.OpenPanel<Vantor.UI.Account.AccountUpgradeTip>().ShowStage();
        game.Pass(0.7);
        Assert.Equal("4", game.TextOf("Text_CurLv")); // the banner shows the level first, then the new stage
        game.Until(() => game.IsShown("Text_Levelup") && game.TextOf("Text_Levelup") == "New stage reached!");
        UIMgr.instance.OpenPanel<Vantor.UI.Account.AccountUpgradeTip>().Show(5);
        game.Until(() => game.IsShown("Text_LastLv") && game.TextOf("Text_Levelup") != "New stage reached!", "a level after the stage");
        game.Until(() => !game.IsShown("Text_CurLv"), "the closing of the banner");
    }

    [Fact]
    public void Closing_the_level_banner_does_nothing_else()
    {
        using var game = TestGame.Playing();
        var bagButton = (RectTransform)Scene.Find("Btn_Menu_Item")!.Transform;
        ShowBanner(2);
        TapBagButton(); // has no effect: so soon after the banner has appeared, the tap was meant for something else
        Assert.True(game.IsShown("Text_Levelup"));
        TapBagButton(); // closes the banner, but doesn't open the bag
        Assert.Equal((false, false), (game.IsShown("Text_Levelup"), UIMgr.instance.HasPanel()));

        game.Press("Btn_Menu_Item");
        ShowBanner(3);
        game.Press(Key.Escape); // closes the banner, but not the bag
        game.Pass(1);
        Assert.Equal((false, true), (game.IsShown("Text_Levelup"), UIMgr.instance.HasPanel()));

        void ShowBanner(int level)
        {
            PlayerSys.GetInstance().GetPlayerData().Level = level;
            SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerLevelUpdate, level, null);
            game.Until(() => game.IsShown("Text_Levelup"), "the banner");
        }

        void TapBagButton()
        {
            Input.Feed.Finger(0, bagButton.ToScreen(bagButton.Rect.Center), isDown: true);
            game.Pass(0.1);
            Input.Feed.Finger(0, bagButton.ToScreen(bagButton.Rect.Center), isDown: false);
            game.Pass(1);
        }
    }

    [Fact]
    public void Every_button_has_an_effect()
    {
        using var game = TestGame.Playing();
        PlayerSys.GetInstance().GetPlayerData().Level = 100;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerLevelUpdate, 100, null);
        game.Pass(0.5);
        string[] buttons =
        [
            "PlayerHeadCtrl", "Btn_Setting", "Button_Power", "Btn_Menu_Achievement", "Btn_Mail", "Button_Activity", "Button_Mall", "Button_Arena", "Btn_KingExpedition",
            "Btn_World", "Btn_Battle", "Btn_Building", "Btn_Menu_Build", "Btn_Menu_Item", "Btn_Menu_Role", "Btn_Menu_Guild", "Btn_Menu_Draw",
            "Btn_Rank", "Btn_Friend", "Btn_FirstCharge", "GO_ChatFriend",
        ];
        foreach (var button in buttons.Where(game.IsShown))
        {
            game.Press(button);
            game.Pass(0.5);
            game.Until(() => game.IsShown("Text_Msg1") || IsAnyPanelOpen() || SceneController.CurView == E_ViewStatus.WORLD, $"an answer to {button}");
            if (SceneController.CurView == E_ViewStatus.WORLD)
            {
                game.Pass(3);
                game.Press(button); // leads back to the island
                game.Until(() => SceneController.CurView == E_ViewStatus.HOME, "the island");
            }
            if (IsAnyPanelOpen())
            {
                game.Press(Key.Escape);
            }
            game.Pass(2.5);
        }
    }

    [Fact]
    public void Click_during_a_transition_does_not_disable_the_world_button()
    {
        using var game = TestGame.Playing();
        game.ReachLevel(6);
        game.CloseNewPanels();
        var bagButton = (RectTransform)Scene.Find("Btn_Menu_Item")!.Transform;
        var position = bagButton.ToScreen(bagButton.Rect.Center);
        Assert.True(SceneController.singleton.EnterWorldMap());
        game.Until(() => MainMapSys.GetInstance().map!.isEnter && game.IsShown("Btn_World"), "the world map");
        game.Pass(2);
        Assert.Equal(position, bagButton.ToScreen(bagButton.Rect.Center)); // the bag's button is where it was on the island

        CameraMove.GetInstance().LoadingSetFunction(CameraMove.GetInstance().OverLoading, cameraAnim: false); // closes the clouds and opens them again
        game.Press("Btn_World"); // has no effect during this transition
        game.Pass(5);
        game.Press("Btn_World");
        game.Until(() => SceneController.CurView == E_ViewStatus.HOME && game.IsShown("Btn_World"), "the island");
    }

    [Theory]
    [InlineData(typeof(MainMap), "GO_NormalShow GO_TeamCalls Btn_World Button_Mall", "Btn_Back Btn_Building")]
    [InlineData(typeof(GuildBossMap), "Btn_Back", "GO_NormalShow GO_TeamCalls Btn_World GO_Resources Button_Mall")]
    [InlineData(typeof(GuildHuntingMap), "Btn_Back GO_TeamCalls", "GO_NormalShow Btn_World GO_Resources Button_Mall")]
    public void Each_map_shows_its_own_buttons(Type map, string shown, string hidden)
    {
        using var game = TestGame.Playing();
        WorldMapSystem.Instance.SetCurrentMap((MapBase)new SceneObject("map").AddComponent(map));
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_Enter, 0, 0);
        Assert.All(shown.Split(' '), control => Assert.True(game.IsShown(control), control));
        Assert.All(hidden.Split(' '), control => Assert.False(game.IsShown(control), control));

        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_Exit, 0, 0);
        Assert.All("GO_NormalShow Btn_World Btn_Building GO_Resources".Split(' '), control => Assert.True(game.IsShown(control), control));
        Assert.False(game.IsShown("Btn_Back"));
    }

    [Fact]
    public void Event_and_offer_buttons_do_not_cover_the_chat()
    {
        const int maxOffers = 4;
        using var game = TestGame.Playing();
        var column = Scene.Find("GO_Activity1")!.Transform;
        var (events, offers) = (column.Find("GO_Events")!, column.Find("GO_TrigerGift")!);
        for (var i = 0; i < maxOffers; i++)
        {
            ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Main.MainUI.Prefab.Btn_TrigerGift_prefab, offers, false);
        }
        SceneObject[] buttons = [.. Enumerable.Range(0, events.ChildCount).Select(child => events.Child(child).Owner), .. Enumerable.Range(0, maxOffers).Select(child => offers.Child(child).Owner)];
        foreach (var element in (SceneObject[])[Scene.Find("GO_Quest_Team")!.Transform.Find("GO_Team")!.Owner, events.Owner, offers.Owner, .. buttons])
        {
            element.SetActive(true);
        }
        game.Pass(0.1);

        var chat = (RectTransform)Scene.Find("GO_ChatFriend")!.Transform;
        Assert.All(buttons, button => Assert.True(Bottom(button) > chat.ToScreen(chat.Rect.Max).Y, button.Name));

        static float Bottom(SceneObject button) => ((RectTransform)button.Transform).ToScreen(((RectTransform)button.Transform).Rect.Min).Y;
    }

    private static bool IsAnyPanelOpen() => Enum.GetValues<UILayer>().Any(static layer => layer is > UILayer.Main and < UILayer.Msg && UIMgr.instance.HasPanel(layer));
}
