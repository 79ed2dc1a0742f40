using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Game.Map;
using Vantor.Render;
using Vantor.Tests.UI;
using Vantor.UI;
using Vantor.UI.Battle;
using Vantor.UI.CommonDialogBox;
using static Vantor.SampleBattle;

namespace Vantor.Tests.Battle;

/// <summary>Tests the screens of a battle, without the battle rules.</summary>
public sealed class BattleScreenTests : IDisposable
{
    // Ids of the player's two armies in this battle. Each army is a single hero.
    private const int _army = 7;
    private const int _otherArmy = 8;

    /// <summary>The kind of all heroes in these tests.</summary>
    private const int _heroKind = 2002;

    /// <summary>The source of a battle's result: 1 for the server, 0 for the battle rules.</summary>
    private const int _server = 1;

    /// <summary>Runs the interface without the rest of the game.</summary>
    private readonly Stage _stage = new();

    /// <summary>Two islands on a battlefield. The attacker is the player.</summary>
    private readonly SampleBattle _battle;

    public BattleScreenTests()
    {
        Stage.LoadTables();
        PlayerSys.GetInstance().SetUserId(AttackerUserId, "");
        MapFight.GetInstance().MapInit(1, 1);
        _battle = new SampleBattle(E_CombatType.Plunder);
        _battle.Data.roleDatas[AttackerPlayerId].battlePlayerTmpID = AttackerPlayerId;
        foreach (var army in (int[])[_army, _otherArmy])
        {
            AddOwnHero(army);
        }
        Send<BattleMessageEnum.BattleLinkResult>(message => message.comp_Data = _battle.Data);
        _battle.AddDefender();
        _battle.AddAttacker(E_Direction.Left);
        Stage.Panels.OpenPanel<BattleInfoPanel>().SetBattleUiData(_battle.Data);
        Send<BattleMessageEnum.OnHomesCollide>();
        _stage.Pass(0.5);
    }

    /// <summary>What the player is doing on the field. The field markID is the id of the selected hero; -1 for none.</summary>
    private static Comp_Operation Operation => Sys_DataMgr.Get_CompOperation()!;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Hero_can_be_dragged_onto_the_field_with_enough_energy()
    {
        SetEnergy(99); // the hero costs 100
        Drag();
        Assert.Equal(-1, Operation.markID);

        SetEnergy(100);
        Send<BattleMessageEnum.PlayerDefeated>(static message => message.userID = DefenderUserId); // only the player's own defeat prevents this
        var hero = _battle.Data.roleDatas[AttackerPlayerId].Armies[_army].UnitDatas[0].model = new SceneObject("Hero").AddComponent<Actor>();
        hero.Transform.Position = new Vector3(30, 0, 30); // where the hero stands before the drag
        Drag();
        Assert.Equal(_army, Operation.markID);
        Assert.Equal(Operation.groupObj!.Transform.Position, hero.Transform.Position); // during the drag, the hero's model is a part of the preview, groupObj

        Send<BattleMessageEnum.OperationClientResult>(message => (message.armyId, message.result) = (_army, false)); // the hero can't land at this place
        Assert.Equal(_army, Operation.markID);
        Assert.Null(Operation.groupObj); // the preview is gone, so that the hero lands where the player touches next
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Interrupted_drag_returns_the_hero_to_the_card(bool byBackKey)
    {
        SetEnergy(100);
        Actor? preview = null;
        Drag(endDrag: finger =>
        {
            preview = Operation.groupObj!;
            if (byBackKey)
            {
                Assert.True(Stage.Panels.CloseFirstPanel());
                Input.Feed.Finger(0, finger, isDown: false);
            }
            else
            {
                Input.Feed.CancelTouches();
            }
        });
        Assert.Equal(-1, Operation.markID);
        Assert.False(preview!.Owner.ActiveSelf);
        Assert.False(Stage.Panels.PanelOpened<ConfirmPanel>()); // the question whether to give up
        Drag();
        Assert.Equal(_army, Operation.markID);
    }

    [Fact]
    public void Fallen_hero_recovers_after_the_player_has_lost_but_cannot_be_sent()
    {
        var returns = 0;
        using var subscription = MessageBroker.Default.Receive<BattleMessageEnum.OnCardCDOver>().Subscribe(_ => returns++);
        SetEnergy(100);
        ReportFallenHero(seconds: 2);
        Send<BattleMessageEnum.PlayerDefeated>(static message => message.userID = AttackerUserId);
        Comp_FrameScheduler.Invoke_Action_TimeTick(1, 1900); // 1.9 seconds pass
        Assert.Equal(0, returns);
        Comp_FrameScheduler.Invoke_Action_TimeTick(2, 200);
        Assert.Equal(1, returns);
        Assert.Equal(HeroCardStatus.E_Status.Lack, Scene.Find("HeroCard0")!.GetComponent<GarrisonHeroItem>()!.data.eStatus.Value);
    }

    [Fact]
    public void Hint_to_choose_a_landing_place_disappears_when_the_hero_has_landed()
    {
        SetEnergy(100);
        Pointers.Send(Scene.Find("HeroCard0")!.GetComponent<ControlIndex>()!.Get("img_HeroIcon"), PointerEventKind.Click, new PointerEvent());
        _stage.Pass(0.5);
        var hint = Stage.Panels.OpenPanel<BattleInfoPanel>().SkinObject.Transform.DeepFindChild("GO_Hint")!.Owner;
        Assert.True(hint.ActiveSelf);

        Scene.Find("HeroCard0")!.GetComponent<GarrisonHeroItem>()!.data.eStatus.Value = HeroCardStatus.E_Status.BattleIn;
        _stage.Pass(0.1);
        Assert.False(hint.ActiveSelf);
    }

    [Fact]
    public void Clock_blinks_while_time_is_running_out()
    {
        var clock = Scene.Find("Text_Time")!.GetComponent<Label>()!;
        var (usual, seen) = (clock.Color.G, new List<float>());
        const int samples = 27;
        for (var i = 0; i < samples; i++)
        {
            Send<BattleMessageEnum.ActionFpsMsg>(static message => message.TotalTime = 14_000); // the clock blinks in the last 15 seconds
            _stage.Pass(0.05);
            seen.Add(clock.Color.G);
        }
        // The clock was red for the first time before the 10th sample. After that, it almost returns to its usual colour, and turns red again and again.
        Assert.InRange(seen[10..].Max(), usual - 0.2f, usual);
        Assert.True(seen.Min() < usual - 0.4f);

        Send<BattleMessageEnum.ActionFpsMsg>(static message => message.TotalTime = 120_000);
        _stage.Pass(0.4);
        Assert.Equal(usual, clock.Color.G);
    }

    [Theory]
    [InlineData(0, false, "Can return in 20 s, for 160 energy")] // the hero cost 100 at first, and more after each fall
    [InlineData(0, true, "Can return in 20 s, for 100 energy")] // the hero was sent home after a won round
    [InlineData(2, false, "Can return in 20 s, for 280 energy")]
    [InlineData(3, false, "This hero can't return in this battle")]
    [InlineData(3, true, "Can return in 20 s, for 280 energy")]
    public void Card_of_a_fallen_hero_says_whether_the_hero_returns(int earlierFalls, bool isWithdrawn, string expected)
    {
        var hero = Scene.Find("HeroCard0")!.GetComponent<GarrisonHeroItem>()!.data;
        (hero.releaseCount, hero.army.isWithdrawn) = (earlierFalls, isWithdrawn);
        var messages = new List<string>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_ShowMessage, (_, _, text) =>
        {
            messages.Add($"{text}");
            return true;
        });
        ReportFallenHero(seconds: 20);
        Pointers.Send(Scene.Find("HeroCard0")!.GetComponent<ControlIndex>()!.Get("img_HeroIcon"), PointerEventKind.Click, new PointerEvent());
        _stage.Pass(0.1);
        Assert.Equal([expected], messages);

        Comp_FrameScheduler.Invoke_Action_TimeTick(1, 20_000); // 20 seconds pass
        var canReturn = expected.StartsWith("Can", StringComparison.Ordinal);
        Assert.Equal(canReturn, hero.eStatus.Value != HeroCardStatus.E_Status.Die);
        if (canReturn)
        {
            Assert.EndsWith($" {Scene.Find("HeroCard0")!.Controls().Get<Label>("txt_Cost").Text} energy", expected); // the card shows the same price
        }
    }

    [Fact]
    public void Heroes_can_be_sent_again_in_the_next_round_of_a_defence()
    {
        _battle.Data.eCombatType = E_CombatType.HomeLand_Defense;
        SetEnergy(100);
        Send<BattleMessageEnum.HomeDefendRoundChanged>(static message => message.round = 2);
        Drag();
        Assert.Equal(-1, Operation.markID); // the next attackers haven't arrived yet

        Send<BattleMessageEnum.OnHomesCollide>();
        _stage.Pass(6); // until the announcement of the round has disappeared
        Drag();
        Assert.Equal(_army, Operation.markID);
    }

    /// <summary>The smallest parts of effects are on the layer "Gear_H", and larger ones on "Gear_M".</summary>
    [Fact]
    public void Effect_details_are_hidden_when_the_camera_is_far()
    {
        Sys_Director.DefineEffectLayers();
        _battle.Data.eCombatType = E_CombatType.Monster; // details are only hidden in battles that several players can join
        var systems = new SystemGroup(new EntityWorld()).Add(new Sys_Director()).Inject(_battle.Data);
        systems.Init();
        var camera = Camera.Main!;
        QualitySettingMgr.singleton.current.Level = EQualityLevel.HIGH;
        foreach (var (height, seen) in ((float, string[])[])[(60, ["Gear_H", "Gear_M"]), (66, ["Gear_M"]), (86, []), (70, ["Gear_M"])])
        {
            Send<BattleMessageEnum.OnCameraZoom>(message => message.posY = height);
            Assert.Equal(Layers.Mask(seen), camera.CullingMask & Layers.Mask("Gear_H", "Gear_M"));
        }
        systems.Destroy();
        Assert.Equal(Layers.All, camera.CullingMask);
    }

    [Fact]
    public void Shaders_get_a_mask_of_the_occupied_ground()
    {
        var systems = new SystemGroup(new EntityWorld()).Add(new Sys_Director()).Inject(_battle.Data);
        systems.Init();
        Send<BattleMessageEnum.RefreshMapData>();
        var mask = Shader.Globals.GetTexture("_BattleMask")!;
        Assert.Equal((176, 176), (mask.Width, mask.Height));
        Assert.Equal((Color.White, Color.Black), (mask.GetPixel(88, 88), mask.GetPixel(5, 5))); // the defender's core and the sea
        systems.Destroy();
        Assert.Null(Shader.Globals.GetTexture("_BattleMask"));
    }

    [Fact]
    public void Loot_and_opponent_panel_can_be_hidden()
    {
        var battle = Stage.Panels.OpenPanel<BattleInfoPanel>();
        var loot = battle.SkinObject.Transform.DeepFindChild("GO_GetRes")!.Owner;
        Assert.True(loot.ActiveSelf);
        battle.HideGetResGo();
        var opponentPanel = Stage.Panels.OpenPanel<SelectOpponentPanel>();
        opponentPanel.GuideHideView();
        Assert.False(loot.ActiveSelf || opponentPanel.SkinObject.ActiveSelf);
    }

    [Fact]
    public void Cards_fit_the_screen_after_the_window_has_become_narrower()
    {
        _stage.Resize(1800, 720);
        _stage.Pass(0.1);
        for (var army = 20; army < 30; army++) // twelve heroes, with the two that are there
        {
            AddOwnHero(army);
        }
        Stage.Panels.ClosePanelImmediately<BattleInfoPanel>();
        var panel = Stage.Panels.OpenPanel<BattleInfoPanel>();
        panel.SetBattleUiData(_battle.Data);
        Send<BattleMessageEnum.OnHomesCollide>();
        _stage.Pass(0.5);
        var cards = (RectTransform)panel.SkinObject.Transform.DeepFindChild("GO_Bottom")!;
        Assert.Equal(1, cards.LocalScale.X);

        _stage.Resize(1280, 720);
        _stage.Pass(0.1);
        Assert.InRange(cards.Size.X * cards.LocalScale.X, 1200, 1280);
    }

    [Fact]
    public void Speech_bubbles_stay_on_the_screen()
    {
        const int dungeonId = 806; // units speak in this dungeon
        var speaker = _battle.DefenderBuildings.First();
        var head = speaker.Add<Comp_HangPoint>().point_HpBar = new SceneObject("Head").Transform;
        Send<BattleMessageEnum.BattleBevEvent>(message => (message.dungeonID, message.EventID, message.MarkID) = (dungeonId, 1, [speaker.Get<Comp_Entity>()!.MarkID]));
        var bubble = (RectTransform)Scene.Find("Text_Event")!.Transform.Parent!;
        var screen = ((RectTransform)bubble.Parent!).Rect;
        var cornerControls = Scene.Find("GO_TopRight")!.GetComponent<RectTransform>()!;
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(0, 0), new(0, 1), new(1, 0), new(1, 1)])
        {
            head.Position = Camera.Main!.ScreenToWorldPoint(new Vector3(corner * Screen.Size, 50));
            _stage.Pass(0.1);
            var (bottomLeft, topRight) = (bubble.AnchoredPosition + bubble.Rect.Min, bubble.AnchoredPosition + bubble.Rect.Max);
            Assert.True(bottomLeft.X >= screen.Min.X && bottomLeft.Y >= screen.Min.Y && topRight.X <= screen.Max.X, $"{corner}: {bottomLeft} to {topRight}");
            // The bubble is below the controls in the top right corner.
            Assert.True(bubble.TransformPoint(new Vector3(0, bubble.Rect.Max.Y, 0)).Y < cornerControls.TransformPoint(new Vector3(0, cornerControls.Rect.Min.Y, 0)).Y);
        }
    }

    [Fact]
    public void Player_can_give_up_again_if_the_battle_continues()
    {
        var panel = Stage.Panels.OpenPanel<BattleInfoPanel>();
        panel.Close();
        Agree();
        Assert.False(Stage.Panels.GetBlocksRaycasts()); // false means that clicks are blocked, here until the battle has ended

        Stage.Panels.SetBlocksRaycasts(true); // allows clicks again, although the battle continues
        panel.Close();
        Assert.True(Stage.Panels.PanelOpened<ConfirmPanel>());
        Stage.Panels.ClosePanelImmediately<BattleInfoPanel>();
        Agree();
        Assert.True(Stage.Panels.GetBlocksRaycasts()); // clicks aren't blocked, because the battle's panel has closed

        // Confirms that the player gives up.
        void Agree()
        {
            _stage.Pass(0.5);
            Scene.Find("Btn_Ok")!.GetComponent<Button>()!.Click();
            _stage.Pass(0.5);
        }
    }

    /// <summary>
    /// The battle rules report the result first, and the server confirms it. If the player presses the back key in between, the result is shown as soon as the
    /// server has sent it.
    /// </summary>
    [Fact]
    public void Escape_shows_the_result_before_leaving_the_battle()
    {
        Send<BattleMessageEnum.BattleEnd>(static message => message.eCombatType = E_CombatType.PVP);
        _stage.Pass(0.5);
        Stage.Panels.CloseFirstPanel();
        var result = Scene.Find("BattleResultPanel(Clone)")!.GetComponent<ControlIndex>()!;
        Assert.False(result.Get("GO_Content").ActiveSelf);

        Send<BattleMessageEnum.BattleEnd>(static message =>
            (message.eCombatType, message.source, message.result, message.bWait, message.items) = (E_CombatType.PVP, _server, 1, true, [new(5001, 1)]));
        Assert.True(result.Get("GO_Content").ActiveSelf);
        Assert.False(result.Get("GO_Reward").ActiveInHierarchy); // in this kind of battle, the rewards are shown only when the result is closed
        Stage.Panels.CloseFirstPanel();
        Assert.False(Stage.Panels.PanelOpened<BattleResultPanel>());
    }

    [Fact]
    public void Player_can_leave_the_battle_if_the_server_never_sends_the_result()
    {
        Send<BattleMessageEnum.BattleEnd>(static message => message.eCombatType = E_CombatType.PVP);
        _stage.Pass(11);
        Stage.Panels.CloseFirstPanel();
        Assert.False(Stage.Panels.PanelOpened<BattleResultPanel>());
    }

    /// <param name="enemy">Power of the enemy; the player has 100.</param>
    /// <param name="fallenAlone">How many heroes have fallen without others at their side.</param>
    [Theory]
    [InlineData(140, 1, E_EndType.PlayerExit, "How to win")]
    [InlineData(140, 1, E_EndType.NormalEnd, "Don't save your energy")]
    [InlineData(140, 1, E_EndType.TimeOut, "Don't save your energy")]
    [InlineData(140, 1, E_EndType.TimeOut, "How to win", E_CombatType.Plunder, 99)] // not enough energy for another hero
    [InlineData(140, 2, E_EndType.TimeOut, "Send more at once")]
    [InlineData(160, 2, E_EndType.TimeOut, "far stronger")]
    [InlineData(160, 0, E_EndType.NormalEnd, "Only heroes fight here", E_CombatType.Arena)]
    public void Result_of_a_lost_battle_shows_advice(long enemy, int fallenAlone, E_EndType end, string advice, E_CombatType kind = E_CombatType.Plunder, int energy = 100)
    {
        _battle.Data.eCombatType = kind;
        (_battle.Data.roleDatas[AttackerPlayerId].powerReal, _battle.Data.roleDatas[DefenderPlayerId].powerReal) = (100, enemy);
        SetEnergy(energy);
        for (var i = 0; i < fallenAlone; i++)
        {
            ReportFallenHero(seconds: 2);
        }
        if (end == E_EndType.NormalEnd)
        {
            Send<BattleMessageEnum.PlayerDefeated>(static message => message.userID = AttackerUserId); // the player's core has fallen
        }
        Send<BattleMessageEnum.BattleEnd>(message => (message.eCombatType, message.source, message.endType) = (kind, _server, (short)end));
        var result = Scene.Find("BattleResultPanel(Clone)")!.Controls();
        Assert.Contains(advice, result.Get<Label>("Text_Advice").Text, StringComparison.Ordinal);
        Assert.All(["Button_Hero", "Button_Home", "Button_Layout"], button => Assert.True(result.Get(button).ActiveInHierarchy));
    }

    [Theory]
    [InlineData(false, "Still standing: Storm drake. These must all fall: Storm seat, Storm drake")]
    [InlineData(true, "Still standing: Storm seat, Storm drake")]
    public void Result_of_a_lost_battle_names_the_cores_that_still_stand(bool isSeatStanding, string expected)
    {
        const int stormSeat = 62; // a building
        const int stormDrake = 2515; // a hero who counts as a core
        var enemy = _battle.Data.roleDatas[DefenderPlayerId];
        enemy.Armies.Clear();
        foreach (var (army, kind, config, isStanding) in ((int, E_Entity, int, bool)[])[(1, E_Entity.Build, stormSeat, isSeatStanding), (2, E_Entity.Hero, stormDrake, true)])
        {
            enemy.Armies[army] = new ArmyData { ArmyId = army, configId = config, Star = 1, eEntity = kind };
            enemy.Armies[army].UnitDatas.Add(new BattleUnitData { core = true, created = isStanding });
        }
        Send<BattleMessageEnum.BattleEnd>(static message => (message.eCombatType, message.source, message.endType) = (E_CombatType.Dungeon, _server, (short)E_EndType.TimeOut));
        Assert.EndsWith(expected, Scene.Find("BattleResultPanel(Clone)")!.Controls().Get<Label>("Text_Exp").Text, StringComparison.Ordinal);
    }

    /// <summary>Adds a hero to the player's data of this battle.</summary>
    private void AddOwnHero(int army)
    {
        var own = _battle.Data.roleDatas[AttackerPlayerId];
        own.Armies[army] = new ArmyData { ArmyId = army, PlayerId = AttackerPlayerId, BaseId = 3, configId = _heroKind, Star = 1, Cost = 100, eEntity = E_Entity.Hero };
        own.Armies[army].UnitDatas.Add(new BattleUnitData { tableId = _heroKind, star = 1 });
    }

    /// <summary>Tells the game that the player's first hero has fallen, and after how many seconds the hero can fight again.</summary>
    private static void ReportFallenHero(int seconds) => Send<BattleMessageEnum.RevivoHeroCD>(message =>
        (message.playerId, message.armyId, message.cdTime, message.OnOff) = (AttackerPlayerId, _army, seconds, 1));

    private void SetEnergy(int energy)
    {
        Send<BattleMessageEnum.SummonEnergy>(message => (message.playerId, message.summonEnergy) = (AttackerPlayerId, energy));
        _stage.Pass(0.1);
    }

    /// <summary>Drags the first hero from the card onto the field.</summary>
    /// <param name="endDrag">Called with the finger's last position, to end the drag; null to lift the finger.</param>
    private void Drag(Action<Vector2>? endDrag = null)
    {
        var card = (RectTransform)Scene.Find("HeroCard0")!.Transform;
        var from = card.ToScreen(new Vector2(card.Rect.Center.X, card.Rect.Min.Y + 20)); // touches the price at the bottom of the card
        Input.Feed.Finger(0, from, isDown: true);
        _stage.Pass(0.1);
        Input.Feed.Finger(0, from + new Vector2(0, 200), isDown: true);
        _stage.Pass(0.1);
        Input.Feed.Finger(0, from + new Vector2(0, 300), isDown: true);
        _stage.Pass(0.1);
        endDrag ??= static finger => Input.Feed.Finger(0, finger, isDown: false);
        endDrag(from + new Vector2(0, 300));
        _stage.Pass(0.1);
    }
}
