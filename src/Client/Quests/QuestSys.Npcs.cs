using QuestMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.Sys.Quest;

/// <summary>A step of a quest that is to be done at somebody on the world map.</summary>
/// <param name="StepId">Counted from 1.</param>
public sealed record QusetNPCInfo(int QuestId, int StepId, int SubType);

/// <content>Quests that lead to people on the world map: to talk to them, or to chase monsters away.</content>
public sealed partial class QuestSys
{
    public const int Dialogue = (int)Goal.Talk;
    public const int KillMonster = (int)Goal.Monsters;
    public const int SpecialDialogue = (int)Goal.SpecialTalk;

    private const int _noDialogue = -1;

    /// <summary>The monsters of each quest's step, which come only once.</summary>
    private readonly Dictionary<(int Quest, int Step), List<ulong>> QuestMonsterList = [];

    /// <summary>What was looked up last, by <see cref="GetDialogId"/>.</summary>
    private int _DialogId;
    private int _QuestId;
    private int _NpcId;

    /// <summary>The next conversation, whoever is spoken to.</summary>
    private int _CurDialogId = _noDialogue;

    private readonly Dictionary<int, QusetNPCInfo> _QuestNPCList = [];

    /// <summary>The quests are others than when <see cref="_QuestNPCList"/> was made.</summary>
    private bool DataChanged = true;

    /// <summary>What can be done at each person: where several quests want him, the one with the lowest number.</summary>
    public IReadOnlyDictionary<int, QusetNPCInfo> QuestNPCList
    {
        get
        {
            InitQuestNPC();
            return _QuestNPCList;
        }
    }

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
            if (StepOf(quest) is { SubType: Dialogue or KillMonster or SpecialDialogue } step && (quest.Value == 0 || quest.Value < step.QuestValue6)
                && (!_QuestNPCList.TryGetValue(step.QuestValue1, out var known) || quest.Id < known.QuestId))
            {
                _QuestNPCList[step.QuestValue1] = new(quest.Id, quest.Step, step.SubType);
            }
        }
    }

    /// <summary>The kind of step that can be done at this person, or 0.</summary>
    public int GetNPCQuestType(int NPC_Id) => QuestNPCList.GetValueOrDefault(NPC_Id)?.SubType ?? 0;

    /// <summary>The conversation that a quest wants with this person, or -1.</summary>
    public int GetDialogId(int NPC_Id)
    {
        if (_CurDialogId > 0)
        {
            var dialog = _CurDialogId;
            _CurDialogId = _noDialogue;
            return dialog;
        }
        if (QuestNPCList.GetValueOrDefault(NPC_Id) is not { SubType: Dialogue or SpecialDialogue } open)
        {
            return _noDialogue;
        }
        var step = _QuestInfoMgr.GetQuestInfo(open.QuestId)!.StepInfoList[open.StepId - 1];
        (_DialogId, _QuestId, _NpcId) = (step.QuestValue2, open.QuestId, step.QuestValue1);
        return step.QuestValue2;
    }

    /// <summary>The next conversation will be the one that this person's quest wants now, even if the quest is done by then.</summary>
    public void SetDialogId(int NPC_Id) => _CurDialogId = GetDialogId(NPC_Id);

    /// <summary>A conversation was heard to its end.</summary>
    /// <param name="NPC_Id">0 at home.</param>
    public void RequestDialogue(int QuestId, int NPC_Id, int DialogueId) =>
        Send(new MSG_REQUEST_NPC { QuestId = QuestId, NpcId = NPC_Id, Value = DialogueId });

    /// <summary>The same, if it is the one that was looked up last.</summary>
    public void RequestDialogue(int DialogueId)
    {
        if (DialogueId == _DialogId)
        {
            RequestDialogue(_QuestId, _NpcId, DialogueId);
        }
    }

    public void RequestSpecialDialogue(int QuestId, int StepId) => Send(new MSG_REQUEST_SPECIAL_DIALOGUE { QuestId = QuestId, Step = StepId });

    public void CreateWoldMapMonster(int QuestId, QuestStepInfo step)
    {
        if (!QuestMonsterList.ContainsKey((QuestId, step.Step)))
        {
            QuestMonsterList[(QuestId, step.Step)] = MainMapSys.GetInstance().SpawnQuestMonsters(step);
        }
    }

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
            const int failed = 698507;
            Toast(Text(failed, reply.RetCode.ToString()));
        }
    }
}
