using Vantor.ABManager;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Guide;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Build;
using Vantor.UI.Dialogue;
using Vantor.UI.Guide;
using Vantor.UI.Quest;

namespace Vantor.Tests.Quests;

/// <summary>Tests single steps of guides, and where quests lead the player.</summary>
public sealed class GuideStepTests : IDisposable
{
    private const int _goldMine = 2;
    private const int _anyLevel = -1;

    /// <summary>Id of the guide that each test makes and plays.</summary>
    private const uint _testGuide = 9900;

    private readonly TestGame _game = TestGame.Playing();

    private static bool IsOver => !UIMgr.instance.PanelOpened<GuidePanel>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Guide_points_at_a_building_and_where_to_move_it()
    {
        var mine = BuildingSys.GetInstance().GetBuildingData(_goldMine, _anyLevel)!;
        var goal = Base.IslandViewTests.AnotherPlaceFor(mine);
        // The first step points at the mine. The second one asks the player to move the mine, because HomeBulidArrow is negative.
        Play(new GuideStepInfo { HomeBulidArrow = _goldMine, Arrow = true }, new GuideStepInfo { HomeBulidArrow = -_goldMine, MoveX = (short)goal.X, MoveY = (short)goal.Y });

        _game.Pass(1);
        _game.Press("GuidePanel(Clone)/Button");
        _game.Pass(2);
        Assert.True(_game.IsShown("GuidePanel(Clone)/GO_Way"));
        var home = MapView.GetInstance();
        var from = home.GetBuildingPosi(_goldMine, new Vector2(mine.PosX, mine.PosY));
        _game.Touch(from, home.GetBuildingPosi(_goldMine, goal));
        _game.Until(static () => IsOver, "the end of the guide");
        _game.Until(() => goal == new Vector2(mine.PosX, mine.PosY), "the mine in its new place");
    }

    [Fact]
    public void Guide_ignores_clicks_while_a_request_waits_for_its_answer()
    {
        const int expeditionButton = 6;
        Play(new GuideStepInfo { Icon = expeditionButton, Arrow = true });
        _game.Pass(1);
        Net.NetManager.GetInstance().SendOnce<HeroMsg.MSG_RESP_SOUL>(new LoginMsg.MSG_REQUEST_ACTIVE()); // the server never sends this answer
        _game.Press("GuidePanel(Clone)/Button");
        Assert.False(IsOver);
        _game.Pass(10);
        _game.Press("GuidePanel(Clone)/Button");
        Assert.True(IsOver);
    }

    [Fact]
    public void Guide_leads_to_an_npc_on_the_world_map()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MainMapSys.GetInstance().map!.isEnter, "the world map");
        _game.Pass(1);
        var units = MainMapSys.GetInstance().map!.data.homeLayerData;
        var own = (HomeData)units.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;
        var npc = units.GetUnitDatas(EUnitType.NormalNpc).Cast<NormalNpcData>().MinBy(npc => Vector3.Distance(npc.worldPos, own.worldPos))!;
        Play(new GuideStepInfo { Npc = npc.npcId, Arrow = true, SpoltRadius = 160 });

        _game.Pass(0.5);
        Assert.False(_game.IsShown("GuidePanel(Clone)/GO_Goal")); // only the NPC is bright, not the middle of the screen
        _game.Press("GuidePanel(Clone)/Button");
        Assert.True(IsOver);
        _game.Until(() => own.state == EUnitState.Move || _game.IsShown("FuncBtn_Conversation"), "the NPC's menu, or the moving island");
    }

    [Fact]
    public void Replayed_battle_pauses_for_the_guide_and_then_continues()
    {
        const int battleReport = 12; // the report's number
        const int pauseFrame = 60; // a logic frame of the battle
        var folder = Directory.CreateDirectory(new Uri($"{AssetBundlePath.GetInstance().StreamingAssetPathUrl}/BattleRec").LocalPath);
        var file = Path.Combine(folder.FullName, $"{battleReport}.p");
        File.WriteAllBytes(file, Battle.ReplayTests.NewReport());
        Play(new GuideStepInfo { aBattleRecordInfo = new BattleRecordInfo { BattleLog = battleReport, StopFps = pauseFrame, Do_Continue = true } });

        _game.Until(static () => BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        _game.Pass(0.1);
        Assert.False(UIMgr.instance.GetBlocksRaycasts()); // despite its name, false means that clicks are blocked
        _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the step");
        var frame = BattleScheduler.singleton.ActionFps;
        _game.Pass(1);
        Assert.Equal(frame, BattleScheduler.singleton.ActionFps);
        _game.Press("GuidePanel(Clone)/Button");
        _game.Pass(1);
        Assert.True(BattleScheduler.singleton.ActionFps > frame);
        File.Delete(file);
    }

    [Fact]
    public void Guide_picture_stays_until_it_is_touched()
    {
        const int picture = -1;
        const int closeWithClick = -2;
        Play(new GuideStepInfo { dialogue = picture, Icon = closeWithClick });
        _game.Pass(0.5);
        Assert.True(_game.IsShown("GuideTempPanel(Clone)"));
        _game.Press("GuidePanel(Clone)/Button");
        _game.Until(() => !_game.IsShown("GuideTempPanel(Clone)") && IsOver, "the end of the guide");
    }

    /// <summary>Such a guide is shown over the result of the first lost battle.</summary>
    [Fact]
    public void Click_that_ends_a_guide_also_reaches_the_button_below()
    {
        const int clickAnywhere = -1;
        UIMgr.instance.OpenPanel<QuestPanel>();
        _game.Pass(1);
        Play(new GuideStepInfo(), new GuideStepInfo { Icon = clickAnywhere });
        _game.Pass(1);
        var button = (RectTransform)Scene.Find("Btn_Close")!.Transform;
        var point = button.ToScreen(button.Rect.Center);
        foreach (var isLast in new[] { false, true }) // only the second step passes its click on
        {
            Input.Feed.Finger(0, point, isDown: true);
            _game.Pass(0.1);
            Input.Feed.Finger(0, point, isDown: false);
            _game.Pass(1);
            Assert.Equal((isLast, !isLast), (IsOver, _game.IsShown("QuestPanel(Clone)")));
        }
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Guide_step_with_CheckIcon_reveals_a_hidden_button(int checkIcon, bool isRevealed)
    {
        const int heroes = 7; // the button that leads to the heroes
        // Selects a building, which hides the buttons of the main screen.
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Selected, 0, new SM_AddBuilding { SeverID = BuildingSys.GetInstance().GetBuildingData(_goldMine, _anyLevel)!.IndexId });
        _game.Pass(1);
        Play(new GuideStepInfo { Icon = heroes, CheckIcon = (byte)checkIcon, Arrow = true });
        _game.Pass(1);
        Assert.Equal(isRevealed, _game.IsShown("GuidePanel(Clone)/Button"));
    }

    /// <summary>The quest asks for a hero camp, so a finger points at its card in the list of buildings.</summary>
    [Fact]
    public void Building_card_hides_its_finger_while_a_guide_is_shown()
    {
        const string finger = "Building7/GO_Point";
        const int hiddenControl = 12; // the guide shows no finger of its own there
        _game.Press("Btn_Quest");
        _game.Until(() => _game.IsShown(finger), "the card's finger");
        Play(new GuideStepInfo { Icon = hiddenControl });
        _game.Pass(0.1);
        Assert.False(_game.IsShown(finger));
        UIMgr.instance.ClosePanel<GuidePanel>();
        _game.Until(() => _game.IsShown(finger), "the card's finger");
    }

    /// <summary>With a slow server, the list can open again before the quest knows of the new camp.</summary>
    [Fact]
    public void Building_card_hides_its_finger_when_the_building_is_placed()
    {
        const string finger = "Building7/GO_Point";
        _game.Press("Btn_Quest");
        _game.Until(() => _game.IsShown(finger), "the card's finger");
        SelfSceneController.GetInstance().CreateBuilding(7); // as if the answer to an earlier request came late
        _game.Until(() => !_game.IsShown(finger), "no finger");
        Assert.True(UIMgr.instance.PanelOpened<BuildingLayListPanel>());
    }

    [Fact]
    public void Guide_waits_until_the_clouds_open()
    {
        const int expeditionButton = 6;
        // Closes the clouds, which hide the screen while something is loading. LoadNextPlayer keeps them closed until OverLoading is called.
        CameraMove.GetInstance().LoadingSetFunction(static () => CameraMove.GetInstance().LoadNextPlayer(static () => { }), false);
        _game.Pass(1);
        Play(new GuideStepInfo { Icon = expeditionButton, Arrow = true });
        _game.Pass(0.5);
        Assert.False(_game.IsShown("GuidePanel(Clone)/Button"));
        CameraMove.GetInstance().OverLoading();
        _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the finger");
    }

    /// <summary>Clicks are blocked while a panel opens or closes. A quick click after that must not lead the player away from the target.</summary>
    [Fact]
    public void Guide_points_at_its_target_as_soon_as_clicks_are_allowed()
    {
        const int expeditionButton = 6;
        const double oneFrame = 0.001; // less than a frame, which is the shortest time that can pass
        Play(new GuideStepInfo { Icon = expeditionButton, Arrow = true });
        _game.Pass(0.5);
        for (var i = 0; i < 3; i++) // because the guide usually looks for its target in every third frame
        {
            UIMgr.instance.SetBlocksRaycasts(false);
            _game.Pass(oneFrame);
            UIMgr.instance.SetBlocksRaycasts(true);
            _game.Pass(oneFrame);
            Assert.True(_game.IsShown("GuidePanel(Clone)/Button"));
        }
    }

    [Theory]
    [InlineData(6)] // the button of the expedition, which the screen covers
    [InlineData(11)] // the back button
    [InlineData(-1)] // the player can click anywhere
    public void Back_key_has_no_effect_during_a_guide(int icon)
    {
        UIMgr.instance.OpenPanel<QuestPanel>();
        _game.Pass(1);
        Play(new GuideStepInfo { Icon = icon, Arrow = icon > 0 });
        _game.Pass(0.5);
        _game.Press(Key.Escape);
        _game.Pass(0.5);
        Assert.Equal((false, true), (IsOver, _game.IsShown("QuestPanel(Clone)")));
    }

    [Theory]
    [InlineData(64)] // join a guild
    [InlineData(77)] // find a treasure on the world map
    public void Goal_of_a_locked_feature_leads_new_players_to_the_expedition(int goal)
    {
        PlayerSys.GetInstance().GetPlayerData().Level = 2;
        ClickQuestButton(goal);
        _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the finger");
        _game.Press("GuidePanel(Clone)/Button");
        _game.Until(() => IsOver && _game.IsShown("KingExpPanel(Clone)"), "the expedition");
    }

    [Fact]
    public void Goal_of_a_locked_feature_leads_other_players_to_a_building()
    {
        const int makeFriends = 82;
        const int stageWithoutGuide = 100106; // players who have reached it aren't led to the expedition any more
        PlayerSys.GetInstance().GetPlayerData().Level = 5;
        KingExpeditionSys.GetInstance().GetKingExpeditionData()!.CurStageId = stageWithoutGuide;
        ClickQuestButton(makeFriends);
        _game.Until(() => _game.IsShown("Btn_Upgrade"), "the building's buttons"); // players gain levels by upgrading buildings
    }

    [Fact]
    public void Quest_to_upgrade_buildings_opens_the_list_of_buildings_if_none_can_be_upgraded()
    {
        const int upgradeBuildings = 29;
        var resources = PlayerSys.GetInstance().GetPlayerResource();
        resources[ResourceType.RT_Gold] = resources[ResourceType.RT_Crystal] = 0;
        ClickQuestButton(upgradeBuildings);
        _game.Until(() => _game.IsShown("BuildingListViewPanel(Clone)"), "the list of buildings");
    }

    [Theory]
    [InlineData(22, "BattleInlet_HomeLandDefense(Clone)")]
    [InlineData(23, "BattleInlet_ShowdownArena(Clone)")]
    public void Guide_leads_to_a_new_kind_of_battle(int battleKindButton, string panel)
    {
        const int battle = 21; // the button that leads to the kinds of battles
        PlayerSys.GetInstance().GetPlayerData().Level = 12;
        Play(new GuideStepInfo { Icon = battle, Arrow = true }, new GuideStepInfo { Icon = battleKindButton, Arrow = true });
        for (var step = 0; step < 2; step++)
        {
            _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the finger");
            _game.Press("GuidePanel(Clone)/Button");
            _game.Pass(1);
        }
        Assert.True(IsOver && _game.IsShown(panel));
    }

    [Fact]
    public void Guide_leads_to_the_siege()
    {
        const int siegeGuide = 3024;
        var steps = GuideSys.GetInstance().GetGuideInfo(siegeGuide)!.GuideStepInfoList;
        PlayerSys.GetInstance().GetPlayerData().Level = 7;
        _game.Press("Button_GO_Activity"); // folds the buttons for events; the guide unfolds them
        Play([.. steps]);
        foreach (var _ in steps)
        {
            _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the finger");
            _game.Press("GuidePanel(Clone)/Button");
            _game.Pass(1);
        }
        _game.Until(static () => IsOver && SceneController.CurView == E_ViewStatus.WORLD, "the sea");
    }

    /// <summary>A guide ends if it can't continue for ten seconds. The time of conversations doesn't count.</summary>
    [Fact]
    public void Guide_that_cannot_continue_ends_without_counting_as_seen()
    {
        const int hiddenControl = 12; // the player can't click it, so the guide can't continue
        const int anyConversation = 920;
        Play(new GuideStepInfo { Icon = hiddenControl });
        UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(anyConversation, null);
        _game.Pass(15);
        Assert.False(IsOver);
        UIMgr.instance.ClosePanel<NpcDialoguePanel>();
        _game.Pass(8);
        Assert.False(IsOver);
        _game.Pass(4);
        Assert.True(IsOver);
        Assert.False(GuideSys.GetInstance().IsGuideOver(_testGuide));
    }

    /// <summary>Leads the player to where the goal can be reached, like a click on the quest's button.</summary>
    private static void ClickQuestButton(int goal) => new QuestDecomposerFactory().GetQuestDecomposer(QuestId: 0, new QuestStepInfo { SubType = goal }).Implement();

    /// <summary>Plays a guide with these steps, regardless of its conditions. A positive Icon is the number of the control at which the step points.</summary>
    private static void Play(params GuideStepInfo[] steps) =>
        UIMgr.instance.OpenPanel<GuidePanel>().BeginGuide(new GuideInfo { GuideId = _testGuide, GuideStepInfoList = [.. steps] }, processType: 0, debugMode: true);
}
