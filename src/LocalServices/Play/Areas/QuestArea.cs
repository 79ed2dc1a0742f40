using QuestMsg;

namespace Vantor.LocalServices;

/// <summary>All quests. This file is for claiming rewards, and for the main quests, which tell the player what to do next.</summary>
/// <remarks>A quest whose reward was claimed has step 0.</remarks>
internal sealed partial class QuestArea : Area
{
    private const int _mainQuestType = 1;

    /// <summary>The final main quest in earlier versions, which didn't save <see cref="PlayerState.LastMainQuest"/>.</summary>
    private const int _formerFinalQuest = 102008;

    /// <summary>Points that each finished quest adds to the activity pass.</summary>
    private const int _passPoints = 20;

    /// <summary>Error code for a reward that the player has already taken.</summary>
    private const int _alreadyTaken = 4;

    public QuestArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_RECEIVE_REWARD>(ClaimReward);
        On<MSG_REQUEST_COMPLETE_QUEST>(request => Send(new MSG_RESP_COMPLETE_QUEST { RetCode = (int)Complete(request.QuestId) }));
        On<MSG_REQUEST_NPC>(CompleteConversation);
        On<MSG_REQUEST_SPECIAL_DIALOGUE>(CompleteSpecialConversation);
        On<MSG_REQUEST_BUY_7DAY_GIFT>(request => Send(new MSG_RESP_BUY_7DAY_GIFT { RetCode = (int)SellGift(request.Day), Day = request.Day }));
        On<MSG_REQUEST_7DAYS>(_ => SendSevenDays());
    }

    private Dictionary<int, QuestInfo> QuestTable => Tables.Get<QuestInfoList>()._List;

    public override void Enter()
    {
        AdaptToTable(); // an update may have removed quests, or brought them back
        BeginMainQuest();
        BeginSevenDays();
        BeginExpeditionQuests();
        BeginRepeatedQuestsAndAchievements();
        EndSevenDaysIfOver();
        UpdateProgress();
        Send(Player.Quests);
    }

    /// <summary>Tells the client which quests have changed. To be called after everything that the player does.</summary>
    public void TellProgress()
    {
        if (UpdateProgress() is { Count: > 0 } changed)
        {
            Send(new MSG_NOTICE_UPDATE_QUEST { QuestData = { changed } });
        }
    }

    private bool IsMain(QUEST_INFO quest) => QuestTable[quest.Id].Type == _mainQuestType;

    /// <summary>Begins the first main quest for a new player. If the player has finished all of them, begins the next one that an update has added.</summary>
    private void BeginMainQuest()
    {
        if (!Player.HasBegunQuests)
        {
            Player.HasBegunQuests = true;
            var laterQuests = QuestTable.Values.Select(quest => quest.NextQuest).ToHashSet();
            Begin(QuestTable.First(quest => quest.Value.Type == _mainQuestType && !laterQuests.Contains(quest.Key)).Key);
        }
        else if (!Player.Quests.Data.Any(IsMain))
        {
            var last = Player.LastMainQuest == 0 ? _formerFinalQuest : Player.LastMainQuest;
            Begin(QuestTable.GetValueOrDefault(last)?.NextQuest ?? 0);
        }
    }

    private void Begin(int quest)
    {
        if (QuestTable.ContainsKey(quest))
        {
            Player.Quests.Data.Add(new QUEST_INFO { Id = quest, Step = 1 });
        }
    }

    /// <summary>Begins the quests that bring gifts for winning certain stages of the expedition.</summary>
    private void BeginExpeditionQuests()
    {
        foreach (var quest in Tables.Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.QuestList).Where(quest => Find(quest) == null))
        {
            Begin(quest);
        }
    }

    private QUEST_INFO? Find(int id) => Player.Quests.Data.FirstOrDefault(quest => quest.Id == id);

    private void ClaimReward(MSG_REQUEST_RECEIVE_REWARD request)
    {
        var answer = new MSG_RESP_RECEIVE_REWARD { Type = request.Type, Value = request.Value };
        var changes = new MSG_NOTICE_UPDATE_QUEST();
        var rewards = request.Type switch
        {
            RECEIVE_REWARD_TYPE.RrttQuest or RECEIVE_REWARD_TYPE.RrttDailyPlunder => Finish(request.Value, answer, changes),
            RECEIVE_REWARD_TYPE.RrttChapter => TakeChapterReward(request.Value, answer),
            RECEIVE_REWARD_TYPE.RrttDailyRank => OpenDailyBox(request.Value),
            RECEIVE_REWARD_TYPE.RrttWeeklyRank => OpenWeeklyBox(request.Value),
            RECEIVE_REWARD_TYPE.RrttAchievement => OpenAchievementBox(request.Value, changes),
            RECEIVE_REWARD_TYPE.Rrtt7DayComplete => OpenSevenDaysBox(request.Value),
            RECEIVE_REWARD_TYPE.Rrtt7DayUltimate => OpenSevenDaysBox(0), // the box for all seven days
            _ => null,
        };
        if (rewards == null)
        {
            answer.RetCode = Find(request.Value) is { Step: 0 } ? _alreadyTaken : (int)Refusal.Unspecified;
            Send(answer);
            return;
        }
        Purse.Gain(rewards);
        // A limited-time event counts the points of daily quests (RT_DailyRank). A negative id stands for a resource.
        if (rewards.Exists(static gain => gain.ItemId == -(int)ResourceType.RT_DailyRank))
        {
            EventWeeks.RaiseProgressChanged();
        }
        Purse.AddToMessage(rewards, answer.ItemData, answer.ResourceData);
        Send(answer);
        if (changes.CalculateSize() > 0)
        {
            Send(changes);
        }
    }

    /// <summary>Ends a quest that is done, and returns its reward. Returns null if the reward can't be claimed now.</summary>
    private List<QuestReward>? Finish(int id, MSG_RESP_RECEIVE_REWARD answer, MSG_NOTICE_UPDATE_QUEST changes)
    {
        if (Find(id) is not { } quest || !IsDone(quest) || !IsAvailableToday(id))
        {
            return null;
        }
        var info = QuestTable[id];
        answer.RewardTokenPoint = Session.Passes.AddPoints(_passPoints);
        quest.Step = 0;
        if (info.Type == _mainQuestType)
        {
            Player.LastMainQuest = id;
            Player.Quests.Data.Remove(quest);
            Begin(info.NextQuest);
            UpdateProgress();
            changes.RemoveQuestId.Add(id);
            changes.QuestData.Add(Player.Quests.Data.Where(next => next.Id == info.NextQuest));
            changes.ChapterData.Add(CountChapter(info));
            return info.Reward;
        }
        changes.QuestData.Add(quest);
        CountFinished(info, changes);
        return info.Reward;
    }

    /// <summary>Counts the finished quests of a chapter, from the last one back to the first.</summary>
    /// <param name="last">The quest that was just finished.</param>
    private CHAPTER_INFO CountChapter(QuestInfo last)
    {
        var chapter = GetOrAddChapter(last.ChapterId);
        chapter.Value = 0;
        for (var quest = last; quest?.ChapterId == last.ChapterId; quest = QuestTable.Values.FirstOrDefault(former => former.NextQuest == quest.Id))
        {
            chapter.Value++;
        }
        return chapter;
    }

    private CHAPTER_INFO GetOrAddChapter(int id)
    {
        var chapter = Player.Quests.ChapterData.FirstOrDefault(chapter => chapter.Id == id);
        if (chapter == null)
        {
            chapter = new CHAPTER_INFO { Id = id };
            Player.Quests.ChapterData.Add(chapter);
        }
        return chapter;
    }

    /// <summary>Takes the next reward of a chapter, and returns it. Returns null if there is none to claim.</summary>
    private List<QuestReward>? TakeChapterReward(int id, MSG_RESP_RECEIVE_REWARD answer)
    {
        var chapter = GetOrAddChapter(id);
        var next = Tables.Get<QuestChapterInfoList>()._List.GetValueOrDefault(id)?.ChapterRewardList.ElementAtOrDefault(chapter.TakeRewardNum);
        if (next == null || chapter.Value < next.QuestNum)
        {
            return null;
        }
        answer.TakeRewardNum = ++chapter.TakeRewardNum;
        return next.Reward;
    }
}
