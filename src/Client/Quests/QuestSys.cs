using QuestMsg;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Quest;

/// <summary>The system for the player's quests, as sent by the server: their progress, and how many rewards can be claimed.</summary>
public sealed partial class QuestSys : Sys_Singleton<QuestSys>, ISubSys
{
    // Types of quests. Each quest of the last three types is shown as a reward box.
    public const int Main = 1;
    public const int Side = 2;
    public const int Daily = 3;
    public const int Weekly = 4;
    public const int Plunder = 5;
    public const int ArenaBox = 9;
    public const int PeakArenaBox = 10;

    /// <summary>
    /// Result of <see cref="SysMessageTypes.SMT_Quset_Refresh"/> when a new day or week has begun, so that any quest may have changed.
    /// </summary>
    public const int NewDay = -1;

    /// <summary>Id of the special offer for opening a weekly reward box; -1 for none.</summary>
    public int weeklyTrigerGiftId = -1;

    /// <summary>Id of the special offer for completing a quest; -1 for none.</summary>
    public int taskTrigerGiftId = -1;

    /// <summary>The player's quests; null until the server has sent them.</summary>
    public MSG_RESP_QUEST? QuestData { get; private set; }

    private readonly QuestDecomposerFactory _QuestDecomposerFactory = new();

    private static QuestInfoMgr _QuestInfoMgr => SchemeMgr.singleton.GetQuestInfoMgr();

    /// <summary>Returns the factory for decomposers. A decomposer describes a step of a quest, and leads the player to where it is done.</summary>
    public QuestDecomposerFactory GetQuestDecomposerFactory() => _QuestDecomposerFactory;

    public QUEST_INFO? GetQuestData(int QuestId) => QuestData?.Data.FirstOrDefault(quest => quest.Id == QuestId);

    public QUEST_INFO? GetMainQuestData() => GetQuests(Main).FirstOrDefault();

    /// <summary>Whether the main quest requires the player to place a building of this kind.</summary>
    public bool RequiresPlacing(BuildingBaseInfo building) =>
        GetMainQuestData() is { } quest && GetQuestStatus(quest) != QuestStatus.Reward && StepOf(quest) is { } step
        && _QuestDecomposerFactory.GetQuestDecomposer(quest.Id, step).RequiresPlacing(building);

    /// <summary>Returns the player's quests of a type, in the server's order.</summary>
    public IEnumerable<QUEST_INFO> GetQuests(int type) => QuestData?.Data.Where(quest => InfoOf(quest).Type == type) ?? [];

    /// <summary>Returns the value at which the current step of a quest is done; at least 1.</summary>
    public int GetTargetValue(QUEST_INFO quest) => Math.Max(StepOf(quest)?.GetTargetValue() ?? 1, 1);

    /// <summary>Returns the current step of a quest; null if the quest is over.</summary>
    public QuestStepInfo? StepOf(QUEST_INFO quest) => InfoOf(quest).StepInfoList.ElementAtOrDefault(quest.Step - 1);

    public QuestStatus GetQuestStatus(int QuestId) => GetQuestData(QuestId) is { } quest ? GetQuestStatus(quest) : QuestStatus.NONE;

    public QuestStatus GetQuestStatus(QUEST_INFO quest) => GetQuestStatus(quest, InfoOf(quest));

    public QuestStatus GetQuestStatus(QUEST_INFO quest, QuestInfo info)
    {
        if (info.StepInfoList.Count < quest.Step) // the quest has gone beyond its last step in the table
        {
            Log.Error($"aQuestInfo.StepInfoList.Count< aQuestData.Step , Id={quest.Id}");
            return QuestStatus.Reward;
        }
        return GetQuestStatus(quest, info, GetTargetValue(quest));
    }

    /// <param name="decomposer">The decomposer of the quest's current step.</param>
    public QuestStatus GetQuestStatus(QUEST_INFO quest, QuestInfo info, QuestDecomposer_Base decomposer) =>
        GetQuestStatus(quest, info, decomposer.GetTargetValue());

    public QuestStatus GetQuestStatus(QUEST_INFO quest, QuestInfo info, int TargetValue)
    {
        if (quest.Step == 0) // set when the reward is claimed
        {
            return QuestStatus.Rewarded;
        }
        if (PlayerSys.GetInstance().GetPlayerData().Level < info.PlayerLv || KingExpeditionSys.GetInstance().GetCurStage() < info.Stage)
        {
            return QuestStatus.Disabled;
        }
        var isLastStep = quest.Step >= info.StepInfoList.Count;
        return isLastStep && quest.Value >= Math.Max(TargetValue, 1) ? QuestStatus.Reward : QuestStatus.Running;
    }

    /// <summary>Whether a quest's reward can be claimed.</summary>
    /// <param name="ShowMessage">Whether to announce to the player that the quest is done.</param>
    public bool CheckQuestFinished(QUEST_INFO quest, bool ShowMessage)
    {
        var isFinished = GetQuestStatus(quest) == QuestStatus.Reward;
        if (isFinished && ShowMessage)
        {
            Post(SysMessageTypes.SMT_Quset_FinishMsg, quest.Id);
        }
        return isFinished;
    }

    /// <summary>Whether a quest's reward can be claimed.</summary>
    public bool CheckQuestFinished(int QuestId) => GetQuestData(QuestId) is { } quest && CheckQuestFinished(quest, ShowMessage: false);

    /// <summary>Returns the next reward of a chapter of the main quest; null if all were claimed.</summary>
    public ChapterReward? GetNextChapterReward(int ChapterId) =>
        _QuestInfoMgr.GetQuestChapterInfo(ChapterId)?.ChapterRewardList.ElementAtOrDefault(ProgressOf(ChapterId)?.TakeRewardNum ?? 0);

    /// <summary>Returns how many quests are left until the next reward of a chapter.</summary>
    public int CountQuestsToNextReward(int ChapterId) =>
        Math.Max(0, (GetNextChapterReward(ChapterId)?.QuestNum ?? 0) - (ProgressOf(ChapterId)?.Value ?? 0));

    /// <summary>Returns the id of a chapter whose reward can be claimed; 0 for none.</summary>
    public int GetFinishedChapter() =>
        QuestData?.ChapterData
            .FirstOrDefault(chapter => GetNextChapterReward(chapter.Id) != null && CountQuestsToNextReward(chapter.Id) == 0)?.Id ?? 0;

    /// <summary>Returns how many rewards can be claimed, from quests and from the daily and weekly boxes.</summary>
    /// <param name="QuestType">From <see cref="Main"/> to <see cref="Weekly"/>, or -1 for all of these. Other types have their own panels.</param>
    public int GetFinishedQuestCount(int QuestType)
    {
        var countsAll = QuestType == -1;
        var quests = QuestData?.Data.Count(quest => IsCounted(InfoOf(quest).Type) && CheckQuestFinished(quest, ShowMessage: false)) ?? 0;
        var dailyBoxes = QuestType == Daily || countsAll ? DailyBoxes.Count(box => CheckDailyRank(box) == BoxStatus.Ready) : 0;
        var weeklyBoxes = QuestType == Weekly || countsAll ? WeeklyBoxes.Count(box => CheckWeeklyRank(box) == BoxStatus.Ready) : 0;
        return quests + dailyBoxes + weeklyBoxes;

        bool IsCounted(int type) => type <= Weekly && (countsAll || type == QuestType);
    }

    /// <param name="Id">Id of the quest, box or chapter, depending on <paramref name="aType"/>.</param>
    public void RequestReceiveReward(RECEIVE_REWARD_TYPE aType, int Id) =>
        SendOnce<MSG_RESP_RECEIVE_REWARD>(new MSG_REQUEST_RECEIVE_REWARD { Type = aType, Value = Id });

    /// <summary>Tells the server that a step is done. Only needed for steps that the server can't detect itself.</summary>
    public void RequestCompleteQuest(int QuestId, int StepId)
    {
        if (GetQuestData(QuestId) != null)
        {
            Send(new MSG_REQUEST_COMPLETE_QUEST { QuestId = QuestId, Step = StepId });
        }
    }

    /// <summary>
    /// Tells the server that a step of this kind is done. Of all quests that begin with such a step, only the first in the table advances.
    /// </summary>
    public void RequestCompleteQuestByType(Goal SubType)
    {
        if (_QuestInfoMgr.GetQuestInfoByType((int)SubType) is { } info)
        {
            RequestCompleteQuest(info.Id, StepId: 1);
        }
    }

    public void RegisterMessageCallback()
    {
        Hear(MSG_NOTICE_UPDATE_QUEST.Parser, ON_MSG_NOTICE_UPDATE_QUEST);
        Hear(MSG_RESP_QUEST.Parser, ON_MSG_RESP_QUEST);
        Hear(MSG_RESP_RECEIVE_REWARD.Parser, ON_MSG_RESP_RECEIVE_REWARD);
        Hear(MSG_RESP_NPC.Parser, ON_MSG_RESP_NPC);
    }

    public void Clear()
    {
        QuestData = null;
        QuestMonsterList.Clear();
        _QuestNPCList.Clear();
        DataChanged = true;
        _DialogId = 0;
        _CurDialogId = _noConversation;
        weeklyTrigerGiftId = -1;
        taskTrigerGiftId = -1;
    }

    private CHAPTER_INFO? ProgressOf(int chapter) => QuestData?.ChapterData.FirstOrDefault(progress => progress.Id == chapter);

    private static QuestInfo InfoOf(QUEST_INFO quest) => _QuestInfoMgr.GetQuestInfo(quest.Id)!;
}
