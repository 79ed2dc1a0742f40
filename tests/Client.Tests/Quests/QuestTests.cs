using QuestMsg;
using Vantor.Sys.Building;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.UI.Account;
using Vantor.UI.Base;

namespace Vantor.Tests.Quests;

/// <summary>Tests the places to which quests lead the player, the gifts of the first week, and side quests.</summary>
public sealed class QuestTests
{
    // Goals of quest steps.
    private const int _playerLevel = (int)Goal.PlayerLevel;
    private const int _specialConversation = (int)Goal.SpecialTalk;
    private const int _harvests = (int)Goal.Harvests;
    private const int _buildingLevel = (int)Goal.BuildingLevel;

    /// <summary>Checks all goals, even those without a quest. Goals about soldiers are left out: there are no soldiers yet.</summary>
    [Fact]
    public void Every_goal_leads_somewhere_or_says_why_not()
    {
        const int mine = 2;
        const int npc = 1007;
        const int conversation = 920;
        int[] goalsWithNpc = [1, 2, 3, 31];
        int[] goals = // numbers of the enum Goal
        [
            1, 2, 3, 4, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 24, 25, 26, 27, 28, 29, 30, 31, 33, 37, 38, 45, 55, 56, 57, 58, 60, 61, 62, 63, 64, 65,
            66, 67, 68, 69, 70, 71, 72, 73, 74, 75, 76, 77, 78, 79, 80, 81, 82, 83, 84, 85, 86, 87, 88, 89, 90, 91, 94,
        ];
        using var game = TestGame.Playing();
        // Unlocks the features to which the goals lead. Some need a level, others a stage of the expedition that the player has won.
        PlayerSys.GetInstance().GetPlayerData().Level = 40;
        SysMgr.GetInstance().SendGMCommand("stage 100606");
        game.Until(static () => KingExpeditionSys.GetInstance().GetCurStage() == 100606);
        var isBuildingSelected = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Selected, (_, _, _) => isBuildingSelected = true);
        List<int> goalsWithoutEffect = [];
        foreach (var goal in goals)
        {
            isBuildingSelected = false;
            // Leads the player to where the goal can be reached, like a click on the quest's button.
            new QuestDecomposerFactory().GetQuestDecomposer(QuestId: 0, new QuestStepInfo
            {
                SubType = goal,
                Desc2 = 670075, // the text that describes the goal; any text will do
                // The meaning of the values depends on the goal. These lead somewhere for every goal.
                QuestValue1 = goalsWithNpc.Contains(goal) ? npc : mine,
                QuestValue2 = goal == (int)Goal.TalkAtHome ? conversation : npc,
                QuestValue3 = 100,
                QuestValue4 = 100,
                QuestValue6 = 1,
            }).Implement();
            game.Pass(1.5);
            // GO_Line is a short message.
            if (!isBuildingSelected && !UIMgr.instance.HasPanel() && !UIMgr.instance.HasPanel(UILayer.Tips) && !game.IsShown("GO_Line") && SceneController.CurView == E_ViewStatus.HOME)
            {
                goalsWithoutEffect.Add(goal);
            }
            UIMgr.instance.CloseAll();
            SceneController.singleton.EnterHome();
            game.Until(static () => SceneController.CurView == E_ViewStatus.HOME);
            game.Pass(2.5);
        }
        Assert.Empty(goalsWithoutEffect);
    }

    [Fact]
    public void First_week_gifts_are_sold_once_and_not_early()
    {
        const int gift = 5203;
        using var game = TestGame.Playing();
        TestGame.Give(ResourceType.RT_Gem, 500);
        game.Until(static () => PlayerSys.GetInstance().GetResource_Gemstone() >= 500);
        var gems = PlayerSys.GetInstance().GetResource_Gemstone();
        var firstWeek = SevenQuestSys.GetInstance();
        foreach (var day in (int[])[0, 0, 1]) // counts from 0: the first day's gift twice, then the second day's gift too early
        {
            firstWeek.RequestBuy7DayGift(day);
            game.Pass(1);
        }
        Assert.Equal((true, false), (firstWeek.GiftHasBuy(0), firstWeek.GiftHasBuy(1)));
        var price = (uint)SchemeMgr.singleton.GetActivityInfoMgr().GetSevenDayGiftInfo(firstWeek.GetServerQuestStatus(), 0)!.Gem;
        Assert.Equal((gems - price, 1), (PlayerSys.GetInstance().GetResource_Gemstone(), ItemSys.GetInstance().GetItemCount(gift)));
    }

    [Fact]
    public void First_side_quest_is_shown_and_arena_boxes_have_dots()
    {
        using var game = TestGame.Playing();
        var quests = QuestSys.GetInstance();
        var table = SchemeMgr.singleton.GetQuestInfoMgr()._QuestInfoList._List;
        quests.QuestData!.Data.Clear();
        Assert.Null(quests.GetSideQuestData());
        var (arenaBoxQuest, peakBoxQuest) = (Add(1, QuestSys.ArenaBox), Add(2, QuestSys.PeakArenaBox));
        Add(3, QuestSys.Main);
        Add(6, QuestSys.Side).Step = 0; // its reward has been claimed
        Add(5, QuestSys.Side).Value = 2; // done
        Add(4, QuestSys.Side);
        Assert.Equal((4, 5), (quests.GetSideQuestData()?.Id, quests.GetFinishedSideQuestData()?.Id));

        arenaBoxQuest.Value = 1; // needs 2
        peakBoxQuest.Value = 2;
        Assert.Equal((false, true), (quests.CheckDailyArenaQuestRedPoint(), quests.CheckDailyPeakArenaQuestRedPoint()));
        arenaBoxQuest.Value = 2;
        peakBoxQuest.Step = 0; // its reward has been claimed
        Assert.Equal((true, false), (quests.CheckDailyArenaQuestRedPoint(), quests.CheckDailyPeakArenaQuestRedPoint()));

        QUEST_INFO Add(int id, int type)
        {
            table[id] = new() { Id = id, Type = (byte)type, StepInfoList = [new() { SubType = _harvests, QuestValue6 = 2 }] }; // done after two harvests
            var quest = new QUEST_INFO { Id = id, Step = 1 };
            quests.QuestData!.Data.Add(quest);
            return quest;
        }
    }

    [Fact]
    public void Quest_says_what_is_missing_for_it()
    {
        const int vault = 30;
        const int goldMine = 2;
        const int crystalWell = 4;
        const int lostImp = 1007;
        using var game = TestGame.Playing();
        UIMgr.instance.OpenPanel<AccountSettingPanel>();
        Follow(_playerLevel, 0, "New buildings and upgrades bring experience.");
        Assert.False(UIMgr.instance.HasPanel()); // the panel has closed, so that the island is visible
        Follow(_buildingLevel, vault, "First place it on your island: Gold vault");

        game.Clock.Pass(400);
        game.Pass(15); // until the game has asked for the server's time
        game.Until(() => ResourceBuildingSys.GetInstance().FindCollectable(ResourceType.RT_Gold) > 0);
        Follow(_harvests, 0, "Tap the gold above a mine, or the crystal above a well.");
        foreach (var producer in (int[])[goldMine, crystalWell])
        {
            // CollectResource returns 0 when it has sent the request.
            game.Until(() => ResourceBuildingSys.GetInstance().CollectResource(BuildingSys.GetInstance().GetBuildingData(producer, Level: -1)!.IndexId) == 0);
        }
        Follow(_harvests, 0, "There will be more to collect in ");

        var conversationRequests = 0;
        game.Server!.Game.Received += (kind, _) => conversationRequests += kind == MsgTypes._MSG_REQUEST_SPECIAL_DIALOGUE ? 1 : 0;
        Follow(_specialConversation, lostImp, "");
        game.Pass(1);
        Assert.Equal(1, conversationRequests); // sent when the player's island begins its jump to the NPC on the world map

        // Leads the player to where the goal can be reached, like a click on the quest's button.
        void Follow(int goal, int value, string message)
        {
            new QuestDecomposerFactory().GetQuestDecomposer(QuestId: 0, new QuestStepInfo { SubType = goal, QuestValue1 = value }).Implement();
            game.Until(() => game.IsShown("Text_Msg1") && game.TextOf("Text_Msg1").StartsWith(message, StringComparison.Ordinal), message);
        }
    }
}
