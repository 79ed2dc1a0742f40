using QuestMsg;
using Vantor.Sys.Quest;
using static Vantor.Data.Language.GameTexts;

namespace Vantor.Tests.Quests;

/// <summary>Tests quests that ask the player to talk to an NPC on the world map.</summary>
public sealed class NpcQuestTests : IDisposable
{
    // The tests define this quest. It asks the player to have this conversation with this NPC.
    private const int _quest = 399999;
    private const int _npc = 1007;
    private const int _conversation = 920;

    /// <summary>The results of GetNPCQuestType and GetDialogId while no quest needs the NPC.</summary>
    private static readonly (int, int) _noQuest = (0, -1);

    private readonly TestGame _game = TestGame.Playing();

    public NpcQuestTests()
    {
        var quest = new QuestInfo
        {
            Id = _quest,
            Type = QuestSys.Side,
            StepInfoList = [new() { Step = 1, SubType = QuestSys.Dialogue, QuestValue1 = _npc, QuestValue2 = _conversation }],
            Reward = [],
        };
        _game.Server!.Game.Tables.Get<QuestInfoList>()._List[_quest] = quest;
        SchemeMgr.singleton.GetQuestInfoMgr()._QuestInfoList._List[_quest] = quest;
    }

    private static QuestSys Quests => QuestSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Quest_is_done_after_the_right_conversation()
    {
        const int refusedText = 698507; // contains the server's error code, here 1
        Assert.Equal(_noQuest, (Quests.GetNPCQuestType(_npc), Quests.GetDialogId(_npc)));
        var quest = new QUEST_INFO { Id = _quest, Step = 1 };
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), player => player.Quests.Data.Add(quest.Clone()));
        _game.Server!.Game.Send(new MSG_NOTICE_UPDATE_QUEST { QuestData = { quest } });
        _game.Until(static () => Quests.GetNPCQuestType(_npc) == QuestSys.Dialogue, "the quest");
        Assert.Equal(_conversation, Quests.GetDialogId(_npc));
        Assert.Equal(_quest, Quests.GetQuestNPCLis()[_npc].QuestId);

        Quests.RequestDialogue(_quest, _npc, _conversation + 1); // refused: another conversation
        _game.WaitForMessage(Text(refusedText, "1"));
        Assert.Equal(QuestStatus.Running, Quests.GetQuestStatus(_quest));

        Quests.RequestDialogue(_conversation);
        _game.Until(static () => Quests.GetQuestStatus(_quest) == QuestStatus.Reward, "the reward");
        Assert.Equal(_noQuest, (Quests.GetNPCQuestType(_npc), Quests.GetDialogId(_npc)));
    }

    /// <summary>SetDialogId stores the conversation of a quest. The next call of GetDialogId returns it for any NPC, even if the quest is done by then.</summary>
    [Fact]
    public void Stored_conversation_is_returned_once_for_any_npc()
    {
        Quests.QuestData!.Data.Add(new QUEST_INFO { Id = _quest, Step = 1 });
        Quests.SetDialogId(_npc);
        _game.Server!.Game.Send(new MSG_NOTICE_UPDATE_QUEST { QuestData = { new QUEST_INFO { Id = _quest, Step = 1, Value = 1 } } });
        _game.Until(static () => Quests.GetNPCQuestType(_npc) == 0);
        Assert.Equal(_conversation, Quests.GetDialogId(_npc + 1));
        Assert.Equal(-1, Quests.GetDialogId(_npc));
    }
}
