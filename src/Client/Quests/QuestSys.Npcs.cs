using QuestMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.Sys.Quest;

/// <summary>A step of a quest that is done at an NPC on the world map.</summary>
/// <param name="StepId">Number of the step in the quest, from 1.</param>
/// <param name="SubType">The kind of step, such as a conversation.</param>
public sealed record QusetNPCInfo(int QuestId, int StepId, int SubType);

/// <content>Quests that lead to NPCs on the world map, to talk to them or to defeat monsters.</content>
public sealed partial class QuestSys
{
    // The kinds of steps that are done at an NPC: a conversation, or a battle against monsters.
    public const int Dialogue = (int)Goal.Talk;
    public const int KillMonster = (int)Goal.Monsters;

    /// <summary>A conversation that counts as done as soon as the player's island jumps to the NPC.</summary>
    public const int SpecialDialogue = (int)Goal.SpecialTalk;

    private const int _noConversation = -1;

    /// <summary>Ids of the monsters that were created for a step of a quest.</summary>
    private readonly Dictionary<(int Quest, int Step), List<ulong>> QuestMonsterList = [];

    /// <summary>The last conversation that <see cref="GetDialogId"/> has found, with its quest and NPC. The server gets all three ids at its end.</summary>
    private int _DialogId;
    private int _QuestId;
    private int _NpcId;

    /// <summary>Id of a conversation that <see cref="SetDialogId"/> has stored for the next call of <see cref="GetDialogId"/>; -1 for none.</summary>
    private int _CurDialogId = _noConversation;

    private readonly Dictionary<int, QusetNPCInfo> _QuestNPCList = [];

    /// <summary>Whether quests have changed since <see cref="_QuestNPCList"/> was filled.</summary>
    private bool DataChanged = true;

    /// <summary>The steps that can be done at an NPC now, by the NPC's id. If several quests need the same NPC, the lowest quest id counts.</summary>
    public IReadOnlyDictionary<int, QusetNPCInfo> QuestNPCList
    {
        get
        {
            InitQuestNPC();
            return _QuestNPCList;
        }
    }

    /// <summary>Fills the list of steps again if quests have changed.</summary>
    public void InitQuestNPC()
    {
        if (!DataChanged)
        {
            return;
        }
        DataChanged = false;
        _QuestNPCList.Clear();
        foreach (var quest in QuestData?.Data.AsEnumerable() ?? [])
        {
            // quest.Value counts the defeated monsters, QuestValue6 all monsters. QuestValue1 is the NPC's id.
            if (StepOf(quest) is { SubType: Dialogue or KillMonster or SpecialDialogue } step && (quest.Value == 0 || quest.Value < step.QuestValue6)
                && (!_QuestNPCList.TryGetValue(step.QuestValue1, out var other) || quest.Id < other.QuestId))
            {
                _QuestNPCList[step.QuestValue1] = new(quest.Id, quest.Step, step.SubType);
            }
        }
    }

    /// <summary>Returns the kind of step that can be done at an NPC; 0 for none.</summary>
    public int GetNPCQuestType(int NPC_Id) => QuestNPCList.GetValueOrDefault(NPC_Id)?.SubType ?? 0;

    /// <summary>
    /// Returns the id of the conversation that a quest requires with an NPC; -1 for none. The first call after <see cref="SetDialogId"/> returns the stored
    /// conversation instead.
    /// </summary>
    public int GetDialogId(int NPC_Id)
    {
        if (_CurDialogId > 0)
        {
            var dialog = _CurDialogId;
            _CurDialogId = _noConversation;
            return dialog;
        }
        if (QuestNPCList.GetValueOrDefault(NPC_Id) is not { SubType: Dialogue or SpecialDialogue } npcStep)
        {
            return _noConversation;
        }
        var step = _QuestInfoMgr.GetQuestInfo(npcStep.QuestId)!.StepInfoList[npcStep.StepId - 1];
        (_DialogId, _QuestId, _NpcId) = (step.QuestValue2, npcStep.QuestId, step.QuestValue1);
        return step.QuestValue2;
    }

    /// <summary>
    /// Stores the conversation that a quest requires with an NPC now. The next call of <see cref="GetDialogId"/> returns it, even if the quest is
    /// done by then.
    /// </summary>
    public void SetDialogId(int NPC_Id) => _CurDialogId = GetDialogId(NPC_Id);

    /// <summary>Tells the server that the player has heard a conversation to its end.</summary>
    /// <param name="NPC_Id">Id of the NPC; 0 for a conversation on the island.</param>
    public void RequestDialogue(int QuestId, int NPC_Id, int DialogueId) =>
        Send(new MSG_REQUEST_NPC { QuestId = QuestId, NpcId = NPC_Id, Value = DialogueId });

    /// <summary>Tells the server of a finished conversation, if it is the last one that <see cref="GetDialogId"/> has found.</summary>
    public void RequestDialogue(int DialogueId)
    {
        if (DialogueId == _DialogId)
        {
            RequestDialogue(_QuestId, _NpcId, DialogueId);
        }
    }

    /// <summary>Tells the server that the player's island jumps to the NPC of a special conversation, which completes the step.</summary>
    public void RequestSpecialDialogue(int QuestId, int StepId) => Send(new MSG_REQUEST_SPECIAL_DIALOGUE { QuestId = QuestId, Step = StepId });

    /// <summary>Creates the monsters of a quest's step on the world map, where only this player sees them.</summary>
    public void CreateWoldMapMonster(int QuestId, QuestStepInfo step)
    {
        if (!QuestMonsterList.ContainsKey((QuestId, step.Step)))
        {
            QuestMonsterList[(QuestId, step.Step)] = MainMapSys.GetInstance().SpawnQuestMonsters(step);
        }
    }

    /// <summary>Removes the monsters of a quest's step from the world map, because the step is done.</summary>
    public void RemoveWoldMapMonster(int QuestId, int StepId)
    {
        if (QuestMonsterList.TryGetValue((QuestId, StepId), out var monsters))
        {
            MainMapSys.GetInstance().KillQuestMonsters(monsters);
        }
    }

    private static void ON_MSG_RESP_NPC(MSG_RESP_NPC reply)
    {
        if (reply.RetCode != 0)
        {
            const int conversationFailedText = 698507;
            Toast(Text(conversationFailedText, reply.RetCode.ToString()));
        }
    }
}
