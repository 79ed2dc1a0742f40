using Vantor.Sys.Building;
using Vantor.Sys.Guide;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.UI.Account;
using Vantor.UI.Base;
using Vantor.UI.Battle;
using Vantor.UI.Build;
using Vantor.UI.Dialogue;
using Vantor.UI.Guide;
using static Vantor.Data.Language.GameTexts;

namespace Vantor.Tests.Quests;

/// <summary>Tests the tutorial: the story, the first battle, and the guides that show a newcomer what to click.</summary>
public sealed class TutorialTests
{
    private const int _thirdStage = 100103;

    /// <summary>Controls that the newcomer clicks when they are visible. The guide's button covers the control at which the guide points.</summary>
    private static readonly string[] _visibleControls =
    [
        "GuidePanel(Clone)/Button", "BattleResultPanel(Clone)/Button_Mask", "BattleResultPanel(Clone)/Button_Quit", "UnLockNewBuildingPanel(Clone)/Button_Bg",
    ];

    /// <summary>Controls that upgrade a building or begin a battle. The newcomer clicks them while the quest isn't done.</summary>
    private static readonly string[] _questControls = ["Button_Upgrade", "Btn_Upgrade", "Btn_Upgrade_Level/Button", "KingExpPanel(Clone)/Button_Battle"];

    /// <summary>The newcomer follows the guides. Without a guide, the newcomer clicks the quest card.</summary>
    /// <param name="interruption">What interrupts the newcomer once in each step of each guide; empty for nothing.</param>
    [Theory]
    [InlineData("")]
    [InlineData("the player quits")]
    [InlineData("the connection is lost")]
    public void Newcomer_reaches_level_4_and_stage_3_in_15_minutes(string interruption)
    {
        const int maxSeconds = 15 * 60;
        using var game = new TestGame(hasTutorial: true);
        HashSet<(int, int)> seenSteps = []; // the guides, and the numbers of their steps
        List<string> log = [];
        var isStepNew = false; // whether the newcomer has just completed a step of a guide for the first time
        WaitForGame();
        var begin = game.Clock.Seconds;
        while (PlayerSys.GetInstance().GetPlayerData().Level < 4 || KingExpeditionSys.GetInstance().GetCurStage() < _thirdStage)
        {
            game.Pass(1);
            log.Add($"{game.Clock.Seconds - begin} {TakeNextStep(game)}");
            if (isStepNew && interruption != "")
            {
                log.Add(interruption);
                Interrupt(game, interruption);
                WaitForGame();
            }
            Assert.True(game.Clock.Seconds - begin < maxSeconds, string.Join('\n', log));
        }

        Assert.Equal(interruption != "", log.Contains(interruption)); // the interruptions have taken place
        // When the arrow tower is built, the guide points at the finished quest. After an interruption, the newcomer may have to find the quest alone.
        const string finishedQuestWithoutGuide = "102002 True"; // logged by TakeNextStep: the quest's id, and whether it is done
        Assert.True(interruption != "" || !log.Exists(static line => line.EndsWith(finishedQuestWithoutGuide)), "the guide didn't point at the finished quest");

        void WaitForGame()
        {
            isStepNew = false;
            game.Until(() => game.IsShown("Canvas_Main(Clone)") || game.IsShown("FirstShowPanel(Clone)"));
            SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Guide_Step_Over, (_, guide, step) =>
            {
                log.Add($"step {guide} {step}");
                isStepNew |= seenSteps.Add((guide, (int)step!));
                return true; // the bus ignores this value
            });
        }
    }

    [Fact]
    public void Newcomer_chooses_a_name_in_the_story()
    {
        const int nameTakenText = 92155;
        using var game = new TestGame(hasTutorial: true, hasAccounts: true) { ConfirmsLogin = false };
        game.Until(() => game.IsShown("FirstShowPanel(Clone)/Btn_Pass"), "the story");
        game.Press("FirstShowPanel(Clone)/Btn_Pass");
        game.Until(() => game.IsShown("NpcDialoguePanel(Clone)/Btn_Next"), "the conversation");
        game.Press("Btn_Skip");
        game.Until(() => game.IsShown("GO_Name"), "the question");
        game.Press(Key.Enter); // refused: the name is still empty
        game.Pass(1);
        game.Press("GO_Name"); // a click beside the input field, which must still receive the text
        Input.Feed.Text("Oskar"); // the name of a simulated player
        game.Pass(0.1);
        game.Press("GO_Name/Button_OK");
        game.Until(() => game.TextOf("GO_Name/Text_Question") == Text(nameTakenText), "the refusal");
        Assert.Equal("Oskar", game.TextOf("GO_Name/InputField"));
        Assert.False(game.IsShown("Text_Msg1")); // the reason isn't shown a second time
        Input.Feed.Text("Robin"); // replaces the refused name
        game.Pass(0.1);
        game.Press(Key.Enter);

        game.Until(() => game.IsShown("GuidePanel(Clone)/Button"), "the first battle");
        Assert.Equal("Robin", PlayerSys.GetInstance().GetPlayerData().Name);
    }

    [Fact]
    public void Story_and_first_battle_wait_for_the_newcomer()
    {
        using var game = new TestGame(hasTutorial: true);
        game.Until(() => game.IsShown("FirstShowPanel(Clone)"), "the story");
        const int anyText = 50;
        Vantor.UI.CommonDialogBox.MessagePanelMgr.GetInstance().ShowNotice(anyText);
        game.Pass(10);
        game.Press("MessageBoxPanel(Clone)/Btn_Close");
        game.Until(() => game.IsShown("NpcDialoguePanel(Clone)/Btn_Next"), "the conversation");
        foreach (var answer in (Action[])[() => game.Press("ConfirmPanel(Clone)/Btn_Cancel"), () => game.Press(Key.Escape)])
        {
            Vantor.UI.CommonDialogBox.MessagePanelMgr.GetInstance().ShowConfirmPanel("Leave?", null);
            game.Pass(1);
            answer();
            game.Pass(1);
            Assert.False(game.IsShown("ConfirmPanel(Clone)")); // the answer has closed the question, not the conversation
        }
        game.Until(() => game.IsShown("NpcDialoguePanel(Clone)/Btn_Next"), "the rest of the conversation");
        game.Press("Btn_Skip");

        game.Until(() => game.IsShown("GuidePanel(Clone)/Button"), "the first battle");
        game.Pass(60);
        Assert.True(game.IsShown("GuidePanel(Clone)/Button"));
        Assert.Equal(Light.Sun, Light.Main!.Color); // the loading screen and the story had their own light
        game.Press("GuidePanel(Clone)/Button");
        game.Until(static () => BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE);
    }

    [Fact]
    public void Hero_dropped_at_a_wrong_place_returns_to_the_card()
    {
        using var game = StartFirstBattle();
        game.Until(() => game.IsShown("GuidePanel(Clone)/GO_Move"), "the first hero");
        UIMgr.instance.SetBlocksRaycasts(false); // as when a panel closes
        game.Pass(0.1);
        UIMgr.instance.SetBlocksRaycasts(true);
        game.Pass(0.1);
        Assert.True(game.IsShown("GuidePanel(Clone)/Image_Tip") && game.IsShown("GuidePanel(Clone)/GO_Point"));
        game.Drag("GuidePanel(Clone)/GO_Move", new Vector2(300, 300));
        game.Pass(0.1);

        Assert.False(Scene.Find("Group(Suppprt)") != null); // the preview of the hero on the field has disappeared
        Assert.True(game.IsShown("GuidePanel(Clone)/Image_Tip"));
        game.Drag("GuidePanel(Clone)/GO_Move", CenterOf(game, "GO_Goal") - CenterOf(game, "GuidePanel(Clone)/GO_Move"));
        game.Until(static () => BattleScheduler.singleton.ActionFps > 150, "the battle"); // the battle has paused at frame 125 until now
    }

    [Fact]
    public void Touches_before_the_first_hero_do_not_move_the_goal_away_from_the_island()
    {
        using var game = StartFirstBattle();
        var landingPlace = new Vector3(97.5f, 0, 141); // of the first hero
        while (!game.IsShown("GuidePanel(Clone)/GO_Move"))
        {
            game.Touch(landingPlace);
            game.Pass(0.1);
        }
        var seen = Camera.Main!.WorldToScreenPoint(landingPlace);
        Assert.True(Vector2.Distance(new Vector2(seen.X, seen.Y), CenterOf(game, "GO_Goal")) < 60);
    }

    [Fact]
    public void Picture_of_the_story_has_the_windows_shape()
    {
        using var game = new TestGame(hasTutorial: true);
        game.Until(() => game.IsShown("NpcDialoguePanel(Clone)/Btn_Next"), "the conversation");
        game.Resize(800, 900);
        game.Pass(0.1);
        var picture = Scene.FindAll<StoryStage>().Single().GetComponent<RawImage>()!.Texture!;
        Assert.Equal((800, 900), (picture.Width, picture.Height));
    }

    [Fact]
    public void Goal_for_the_first_hero_stays_when_the_window_is_widened()
    {
        using var game = StartFirstBattle();
        game.Until(() => game.IsShown("GuidePanel(Clone)/GO_Move"), "the first hero");
        var goal = (RectTransform)Scene.Find("GuidePanel(Clone)/GO_Goal")!.Transform;
        var position = goal.AnchoredPosition;
        game.Resize(1300, 720);
        game.Pass(0.5);
        Assert.True(game.IsShown("GuidePanel(Clone)/GO_Goal"));
        Assert.Equal(position, goal.AnchoredPosition);
    }

    [Fact]
    public void Guides_for_lower_levels_are_skipped()
    {
        const uint raidsGuide = 3023; // needs level 9
        const uint defenceGuide = 3030; // needs level 11
        using var game = new TestGame(hasTutorial: true);
        game.Until(() => game.IsShown("FirstShowPanel(Clone)"), "the story");
        game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.Role.Level = 10;
        game.Restart();
        game.Until(() => game.IsShown("Canvas_Main(Clone)"), "the island");
        Assert.Equal((true, false), (GuideSys.GetInstance().IsGuideOver(raidsGuide), GuideSys.GetInstance().IsGuideOver(defenceGuide)));

        // The guide for level 11 waits until no screen covers the island.
        UIMgr.instance.OpenPanel<Vantor.UI.Quest.QuestPanel>();
        game.ReachLevel(11);
        game.Pass(3);
        Assert.False(UIMgr.instance.PanelOpened<GuidePanel>());
        UIMgr.instance.CloseAll();
        game.Until(UIMgr.instance.PanelOpened<GuidePanel>, "the guide");
    }

    /// <summary>The player has left during the guide for level 11.</summary>
    [Fact]
    public void Guide_for_the_current_level_returns_after_a_restart()
    {
        using var game = new TestGame(hasTutorial: true);
        game.Until(() => game.IsShown("FirstShowPanel(Clone)"), "the story");
        var player = game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!;
        player.Role.Level = 11;
        player.Expedition.Data.NoviceDuplicateIndex = 2; // both training battles are won, so the event centre opens if there is no guide
        game.Restart();
        game.Until(() => game.IsShown("Canvas_Main(Clone)"), "the island");
        game.Pass(5);
        Assert.True(game.IsShown("GuidePanel(Clone)/Button"));
    }

    /// <summary>The player has left during a guide that asks for a building. The building is complete, so the quest is already at its second step.</summary>
    [Theory]
    [InlineData(3002u, 102002, 40)] // an arrow tower
    [InlineData(3003u, 102004, 7)] // a hero camp
    public void Interrupted_guide_does_not_ask_again_for_what_is_already_built(uint guide, int quest, int building)
    {
        using var game = new TestGame(hasTutorial: true);
        game.Until(() => game.IsShown("FirstShowPanel(Clone)"), "the story");
        var player = game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!;
        player.Buildings.Add(new() { IndexId = 50, BuildingId = building, X = 30, Y = 30 });
        player.Quests.Data.Clear();
        player.Quests.Data.Add(new QuestMsg.QUEST_INFO { Id = quest, Step = 2 });
        player.Guide.GuideIds.Add(SchemeTable.Read<GuideTypeList>().GuideIdList.Select(static id => (uint)id).TakeWhile(id => id != guide));
        player.Guide.NowGuideId = guide;

        game.Restart();
        game.Until(() => game.IsShown("GuidePanel(Clone)/Button"), "the guide");
        game.Press("GuidePanel(Clone)/Button");
        game.Pass(3);
        Assert.Equal((true, false), (GuideSys.GetInstance().IsGuideOver(guide), UIMgr.instance.PanelOpened<GuidePanel>()));
    }

    /// <summary>The player has left at the result of the first battle in the expedition, so the guide can't point at the way out of the expedition.</summary>
    [Fact]
    public void Guide_after_the_first_victory_continues_on_the_island()
    {
        const int wonQuest = 102011;
        const uint rewardGuide = 3005;
        using var game = new TestGame(hasTutorial: true);
        game.Until(() => game.IsShown("FirstShowPanel(Clone)"), "the story");
        var player = game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!;
        player.Quests.Data.Clear();
        player.Quests.Data.Add(new QuestMsg.QUEST_INFO { Id = wonQuest, Step = 1, Value = 1 });
        player.Guide.GuideIds.Add(SchemeTable.Read<GuideTypeList>().GuideIdList.Select(static id => (uint)id).TakeWhile(static id => id != rewardGuide));

        game.Restart();
        game.Until(() => game.IsShown("GuidePanel(Clone)/Button"), "the finger at the quest's reward");
    }

    /// <summary>
    /// The quest asks for two hero camps with guards. The newcomer has already stationed a hero in the first camp, and has just built the second camp.
    /// </summary>
    [Fact]
    public void Newcomer_with_two_camps_is_not_asked_for_another_one()
    {
        const int guardQuest = 102004;
        const int heroCamp = 7;
        const int firstCamp = 50;
        const uint questGuide = 3003;
        using var game = new TestGame(hasTutorial: true);
        game.Until(() => game.IsShown("FirstShowPanel(Clone)"), "the story");
        var player = game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!;
        player.Buildings.Add(new() { IndexId = firstCamp, BuildingId = heroCamp, X = 30, Y = 30 });
        player.Buildings.Add(new() { IndexId = firstCamp + 1, BuildingId = heroCamp, X = 30, Y = 25 });
        player.Heroes.Data[0].BaseId = firstCamp;
        player.Quests.Data.Clear();
        player.Quests.Data.Add(new QuestMsg.QUEST_INFO { Id = guardQuest, Step = 3 });
        player.Guide.GuideIds.Add(SchemeTable.Read<GuideTypeList>().GuideIdList.Select(static id => (uint)id).TakeWhile(static id => id != questGuide).Append(questGuide));

        game.Restart();
        game.Until(() => game.IsShown("Btn_Quest"), "the island");
        game.Pass(3);
        game.Press("Btn_Quest");
        game.Until(() => game.IsShown("GuidePanel(Clone)/Button"), "the guide");
        game.Press("GuidePanel(Clone)/Button");
        game.Pass(2);
        Assert.Equal(2, HeroSys.GetInstance().GetHeroList().Count(static hero => hero.BaseId > 0));
        Assert.True(game.IsShown("GuidePanel(Clone)/Button")); // points at the finished quest
        Assert.False(game.IsShown("GuidePanel(Clone)/Image_Tip") && game.TextOf("GuidePanel(Clone)/Image_Tip").Contains("another camp"));
    }

    /// <summary>Starts the game as a newcomer, skips the conversation, and begins the first battle.</summary>
    private static TestGame StartFirstBattle()
    {
        var game = new TestGame(hasTutorial: true);
        game.Until(() => game.IsShown("NpcDialoguePanel(Clone)/Btn_Next"), "the conversation");
        game.Press("Btn_Skip");
        game.Until(() => game.IsShown("GuidePanel(Clone)/Button"), "the first battle");
        game.Press("GuidePanel(Clone)/Button");
        return game;
    }

    private static void Interrupt(TestGame game, string interruption)
    {
        if (interruption == "the player quits")
        {
            game.Restart();
            return;
        }
        game.StopServer();
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.StartServer();
        game.Press("Btn_Ok");
        game.Until(() => game.IsShown("LoginLoader(Clone)"));
        game.Until(() => !game.IsShown("LoginLoader(Clone)"));
    }

    /// <summary>Does what the newcomer does next. Returns a description for the log; empty if there is nothing to do yet.</summary>
    private static string TakeNextStep(TestGame game)
    {
        if (!UIMgr.instance.GetBlocksRaycasts()) // false while clicks are blocked
        {
            return "";
        }
        if (game.IsShown("Btn_Next"))
        {
            game.Press("Btn_Next");
            return "listen";
        }
        if (GuideSys.FirstShow)
        {
            return ""; // the story continues by itself
        }
        if (game.IsShown("GuidePanel(Clone)/GO_Move"))
        {
            if (game.IsShown("HeroCard0/pnl_Cost"))
            {
                game.Drag("GuidePanel(Clone)/GO_Move", CenterOf(game, "GO_Goal") - CenterOf(game, "GuidePanel(Clone)/GO_Move"));
                return "drag";
            }
            if (game.IsShown("HeroCard1/pnl_Cost"))
            {
                // The newcomer holds the card for too long. After 15 seconds, the guide sends the hero.
                var cardPosition = CenterOf(game, "GuidePanel(Clone)/GO_Move");
                Input.Feed.Finger(0, cardPosition, isDown: true);
                game.Pass(1);
                Input.Feed.Finger(0, cardPosition + new Vector2(0, 200), isDown: true);
                game.Pass(16);
                Input.Feed.Finger(0, cardPosition, isDown: false);
                game.Pass(0.1);
                Assert.Equal(0, ((RectTransform)Scene.Find("HeroCard1/img_HeroIcon")!.Transform).AnchoredPosition.Y, 5f); // icon is back in its card
                return "hesitate";
            }
            return ""; // the guide sends the third hero after 15 seconds
        }
        foreach (var control in _visibleControls)
        {
            if (game.IsShown(control))
            {
                game.Press(control);
                return control;
            }
        }
        if (UIMgr.instance.PanelOpened<BuildingLevelUpGradeShowPanel>())
        {
            return ""; // the panel closes by itself, and the guide continues
        }
        if (UIMgr.instance.HasPanel(UILayer.Info))
        {
            UIMgr.instance.CloseFirstPanel(IgnorGuide: true); // like a tap anywhere
            return "close";
        }
        if (BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE)
        {
            var readyCard = Scene.FindAll<GarrisonHeroItem>().Find(static card => card.data.CanOperate && card.data.eStatus.Value == HeroCardStatus.E_Status.Active);
            if (readyCard != null)
            {
                game.Drag($"{readyCard.Owner.Name}/img_HeroIcon", new Vector2(0, 450));
                return $"send {readyCard.Owner.Name}";
            }
            return "";
        }
        if (SceneController.CurView == E_ViewStatus.BATTLE_A)
        {
            var arrow = Scene.Find("moveScope/2/2"); // a click on this arrow chooses an attack from the left
            if (game.IsShown("SelectAttackDestPanel(Clone)") && arrow != null)
            {
                game.Touch(arrow.Transform.Position);
                return "attack";
            }
            return "";
        }
        var quest = QuestSys.GetInstance().GetMainQuestData()!;
        var isDone = QuestSys.GetInstance().GetQuestStatus(quest) == QuestStatus.Reward;
        const int heroCamp = 7;
        var guards = HeroSys.GetInstance().GetHeroList().Count(static hero => hero.BaseId > 0);
        if (game.IsShown("GarrisonPanel(Clone)") && guards < BuildingSys.GetInstance().GetBuildingCount(heroCamp))
        {
            game.Press($"GarrisonPanel(Clone)/Item{guards}");
            return $"guard {guards}";
        }
        // In the list of buildings, a finger (GO_Point) points at the building that the quest asks for.
        var card = Scene.FindAll<BuildingLayListItem>().Find(static card => card.Transform.Find("GO_Point")!.Owner.ActiveSelf);
        if (card != null)
        {
            game.Press($"{card.Owner.Name}/Button_Self");
            return card.Owner.Name;
        }
        foreach (var control in isDone ? [] : _questControls)
        {
            if (game.IsShown(control))
            {
                game.Press(control);
                return $"{quest.Id} {control}";
            }
        }
        if (UIMgr.instance.PanelOpened<AccountUpgradeTip>())
        {
            return ""; // a guide may begin after the panel with the new level
        }
        if (UIMgr.instance.HasPanel())
        {
            game.Press(Key.Escape);
            return "back";
        }
        if (SceneController.CurView == E_ViewStatus.HOME)
        {
            game.Press("Btn_Quest");
            return $"{quest.Id} {isDone}";
        }
        return "";
    }

    private static Vector2 CenterOf(TestGame game, string control)
    {
        var element = Scene.FindAll<RectTransform>().Last(element => element.Owner.Name == control.Split('/')[^1]);
        return element.ToScreen(element.Rect.Center);
    }
}
