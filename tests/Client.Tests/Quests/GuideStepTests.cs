using Vantor.ABManager;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Guide;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Dialogue;
using Vantor.UI.Guide;
using Vantor.UI.Quest;

namespace Vantor.Tests.Quests;

/// <summary>Tests features of guides that the guides for new players don't use.</summary>
public sealed class GuideStepTests : IDisposable
{
    private const int _goldMine = 2;
    private const uint _onDemand = 9900;

    private readonly TestGame _game = TestGame.Playing();

    private static bool IsOver => !UIMgr.instance.PanelOpened<GuidePanel>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_building_is_pointed_at_and_moved_to_a_cell()
    {
        var mine = BuildingSys.GetInstance().GetBuildingData(_goldMine, -1)!;
        var goal = Base.HomeViewTests.AnotherPlaceFor(mine);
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
    public void Somebody_on_the_world_map_is_pointed_at_and_visited()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MainMapSys.GetInstance().map!.isEnter, "the sea");
        _game.Pass(1);
        var units = MainMapSys.GetInstance().map!.data.homeLayerData;
        var own = (HomeData)units.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;
        var npc = units.GetUnitDatas(EUnitType.NormalNpc).Cast<NormalNpcData>().MinBy(npc => Vector3.Distance(npc.worldPos, own.worldPos))!;
        Play(new GuideStepInfo { Npc = npc.npcId, Arrow = true });

        _game.Pass(0.5);
        _game.Press("GuidePanel(Clone)/Button");
        Assert.True(IsOver);
        _game.Until(() => own.state == EUnitState.Move || _game.IsShown("FuncBtn_Talk"), "his menu, or the way to him");
    }

    [Fact]
    public void A_recorded_battle_is_shown_until_the_step_has_come()
    {
        const int number = 12;
        const int stop = 60;
        var folder = Directory.CreateDirectory(new Uri($"{AssetBundlePath.GetInstance().StreamingAssetPathUrl}/BattleRec").LocalPath);
        var file = Path.Combine(folder.FullName, $"{number}.p");
        File.WriteAllBytes(file, Battle.ReplayTests.NewReport());
        Play(new GuideStepInfo { aBattleRecordInfo = new BattleRecordInfo { BattleLog = number, StopFps = stop, Do_Continue = true } });

        _game.Until(static () => BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        _game.Pass(0.1);
        Assert.False(UIMgr.instance.GetBlocksRaycasts());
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
    public void A_picture_is_there_until_it_is_touched()
    {
        Play(new GuideStepInfo { dialogue = -1, Icon = -2 });
        _game.Pass(0.5);
        Assert.True(_game.IsShown("GuideTempPanel(Clone)"));
        _game.Press("GuidePanel(Clone)/Button");
        _game.Until(() => !_game.IsShown("GuideTempPanel(Clone)") && IsOver, "its end");
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void A_button_that_a_building_hides_is_pointed_at_when_it_is_back(int checkIcon, bool comesBack)
    {
        const int heroes = 7;
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Selected, 0, new SM_AddBuilding { SeverID = BuildingSys.GetInstance().GetBuildingData(_goldMine, -1)!.IndexId });
        _game.Pass(1);
        Play(new GuideStepInfo { Icon = heroes, CheckIcon = (byte)checkIcon, Arrow = true });
        _game.Pass(1);
        Assert.Equal(comesBack, _game.IsShown("GuidePanel(Clone)/Button"));
    }

    [Fact]
    public void Nothing_is_pointed_at_behind_clouds()
    {
        const int expedition = 6;
        // Keeps the clouds closed.
        CameraMove.GetInstance().LoadingSetFunction(static () => CameraMove.GetInstance().LoadNextPlayer(static () => { }), false);
        _game.Pass(1);
        Play(new GuideStepInfo { Icon = expedition, Arrow = true });
        _game.Pass(0.5);
        Assert.False(_game.IsShown("GuidePanel(Clone)/Button"));
        CameraMove.GetInstance().OverLoading();
        _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the finger");
    }

    [Fact]
    public void The_back_key_goes_on_while_a_step_waits_behind_a_screen()
    {
        const int expedition = 6;
        UIMgr.instance.OpenPanel<QuestPanel>();
        _game.Pass(1);
        Play(new GuideStepInfo { Icon = expedition, Arrow = true });
        _game.Pass(0.5);
        Assert.False(_game.IsShown("GuidePanel(Clone)/Button"));
        _game.Press(Key.Escape);
        _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the finger");
        _game.Press(Key.Escape);
        _game.Pass(0.5);
        Assert.False(_game.IsShown("ConfirmPanel(Clone)"));
    }

    [Fact]
    public void The_back_key_is_as_good_as_a_touch_where_the_way_back_is_pointed_at()
    {
        const int wayBack = 11;
        UIMgr.instance.OpenPanel<QuestPanel>();
        _game.Pass(1);
        Play(new GuideStepInfo { Icon = wayBack, Arrow = true });
        _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the finger");
        _game.Press(Key.Escape);
        _game.Until(() => IsOver && !_game.IsShown("QuestPanel(Clone)"), "the way back");
    }

    [Fact]
    public void The_back_key_passes_a_step_that_lets_any_touch_pass()
    {
        UIMgr.instance.OpenPanel<QuestPanel>();
        _game.Pass(1);
        Play(new GuideStepInfo { Icon = -1 });
        _game.Pass(0.5);
        _game.Press(Key.Escape);
        _game.Until(() => IsOver && !_game.IsShown("QuestPanel(Clone)"), "the way back");
    }

    [Theory]
    [InlineData(64)] // join a guild
    [InlineData(77)] // find a treasure on the world map
    public void A_task_whose_feature_is_still_closed_leads_to_the_expedition(int kind)
    {
        PlayerSys.GetInstance().GetPlayerData().Level = 2;
        new QuestDecomposerFactory().GetQuestDecomposer(0, new QuestStepInfo { SubType = kind }).Implement();
        _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the finger");
        _game.Press("GuidePanel(Clone)/Button");
        _game.Until(() => IsOver && _game.IsShown("KingExpPanel(Clone)"), "the expedition");
    }

    [Fact]
    public void A_task_whose_feature_waits_for_a_level_leads_to_a_building_that_brings_experience()
    {
        const int makeFriends = 82;
        PlayerSys.GetInstance().GetPlayerData().Level = 5;
        KingExpeditionSys.GetInstance().GetKingExpeditionData()!.CurStageId = 100106;
        new QuestDecomposerFactory().GetQuestDecomposer(0, new QuestStepInfo { SubType = makeFriends }).Implement();
        _game.Until(() => _game.IsShown("Btn_Upgrade"), "the building's buttons");
    }

    [Theory]
    [InlineData(22, "BattleInlet_HomeLandDefense(Clone)")]
    [InlineData(23, "BattleInlet_ShowdownArena(Clone)")]
    public void Who_can_fight_in_a_new_way_is_led_to_it(int entry, string view)
    {
        const int battle = 21;
        PlayerSys.GetInstance().GetPlayerData().Level = 12;
        Play(new GuideStepInfo { Icon = battle, Arrow = true }, new GuideStepInfo { Icon = entry, Arrow = true });
        for (var step = 0; step < 2; step++)
        {
            _game.Until(() => _game.IsShown("GuidePanel(Clone)/Button"), "the finger");
            _game.Press("GuidePanel(Clone)/Button");
            _game.Pass(1);
        }
        Assert.True(IsOver && _game.IsShown(view));
    }

    /// <summary>A guide that can't continue ends after ten seconds on the island. Conversations don't count.</summary>
    [Fact]
    public void A_guide_that_has_lost_its_way_ends_and_was_not_seen()
    {
        const int somewhereElse = 12;
        Play(new GuideStepInfo { Icon = somewhereElse });
        UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(920, null);
        _game.Pass(15);
        Assert.False(IsOver);
        UIMgr.instance.ClosePanel<NpcDialoguePanel>();
        _game.Pass(8);
        Assert.False(IsOver);
        _game.Pass(4);
        Assert.True(IsOver);
        Assert.False(GuideSys.GetInstance().IsGuideOver(_onDemand));
    }

    private static void Play(params GuideStepInfo[] steps) =>
        UIMgr.instance.OpenPanel<GuidePanel>().BeginGuide(new GuideInfo { GuideId = _onDemand, GuideStepInfoList = [.. steps] }, 0, debugMode: true);
}
