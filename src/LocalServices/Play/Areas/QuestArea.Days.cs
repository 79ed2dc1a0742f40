using QuestMsg;

namespace Vantor.LocalServices;

/// <content>
/// The part of QuestArea for daily quests, weekly quests and achievements. All three bring points, which unlock reward boxes. In names such as
/// <c>DailyRank</c>, "Rank" means these points. Daily and weekly quests start anew at midnight, even while the player is online.
/// </content>
internal sealed partial class QuestArea
{
    // Types of quests, as in the table.
    private const int _dailyQuest = 3;
    private const int _weeklyQuest = 4;
    private const int _raidQuest = 5;
    private const int _achievement = 6;
    private const int _showdownBoxQuest = 9;
    private const int _peakArenaBoxQuest = 10;

    private const long _secondsAWeek = 7 * ServerClock.SecondsADay;

    /// <summary>The first Monday of the clock, in seconds: 1 January 1970 was a Thursday.</summary>
    private const long _firstMonday = 4 * ServerClock.SecondsADay;

    /// <summary>The types of quests that start anew each day.</summary>
    private static readonly int[] _dailyTypes = [_dailyQuest, _raidQuest, _showdownBoxQuest, _peakArenaBoxQuest];

    /// <summary>Ends the quests' day if it is over.</summary>
    public void EndDay()
    {
        AdaptToTable();
        RestartDueQuests();
    }

    /// <summary>Begins the achievements, and the daily and weekly quests that the player doesn't have yet.</summary>
    private void BeginRepeatedQuestsAndAchievements()
    {
        foreach (var quest in QuestTable.Where(quest => quest.Value.Type == _achievement && Find(quest.Key) == null).Select(static quest => quest.Key))
        {
            Begin(quest);
        }
        RestartDueQuests();
        foreach (var quest in QuestTable.Where(quest => (quest.Value.Type == _weeklyQuest || _dailyTypes.Contains(quest.Value.Type)) && Find(quest.Key) == null).Select(static quest => quest.Key))
        {
            Restart(quest); // the quest is new in the table
        }
        Later((double)Player.Quests.DailyQuestResetTime - Clock.Seconds, BeginDay);
    }

    private void BeginDay()
    {
        RestartDueQuests();
        UpdateProgress();
        Send(Player.Quests);
        Later((double)Player.Quests.DailyQuestResetTime - Clock.Seconds, BeginDay);
    }

    /// <summary>Restarts the daily and weekly quests if a new day or week has begun, and sends their unclaimed rewards by mail.</summary>
    private void RestartDueQuests()
    {
        var quests = Player.Quests;
        if (Clock.IsOver((long)quests.DailyQuestResetTime))
        {
            var endedDay = ServerClock.DayOf((long)quests.DailyQuestResetTime) - 1;
            // These are lazy queries, because SendUnclaimed first adds the points on which the rewards depend.
            var boxes = Tables.Get<QuestDailyInfoList>()._List[0].QuestDailyRewardList.Select(box => OpenDailyBox(box.Id));
            var eventRewards = Session.Events.EndDay(endedDay); // a limited-time event also rewards the points of daily quests
            SendUnclaimed(_dailyTypes, ResourceType.RT_DailyRank, Feature.DailyQuests, boxes.Concat(eventRewards));
            quests.DailyQuestResetTime = (ulong)Clock.Tomorrow;
            quests.DailyPlunderQuestResetTime = quests.DailyQuestResetTime;
            quests.DailyRankTakeRewardNum = 0;
            quests.DailyQuestCompleteCount = 0;
            Restart(_dailyTypes, ResourceType.RT_DailyRank);
        }
        var nextWeek = ((((Clock.Seconds - _firstMonday) / _secondsAWeek) + 1) * _secondsAWeek) + _firstMonday;
        var isTooFarAhead = (long)quests.WeeklyQuestResetTime > nextWeek + _secondsAWeek; // saved while the device's clock was wrong
        if ((long)quests.WeeklyQuestResetTime <= Clock.Seconds || isTooFarAhead)
        {
            SendUnclaimed([_weeklyQuest], ResourceType.RT_WeeklyRank, Feature.WeeklyQuests, Tables.Get<QuestWeeklyInfoList>()._List[0].QuestWeeklyRewardList.Select(box => OpenWeeklyBox(box.Id)));
            quests.WeeklyQuestResetTime = (ulong)nextWeek;
            quests.WeeklyRankTakeRewardNum = 0;
            Restart([_weeklyQuest], ResourceType.RT_WeeklyRank);
        }
    }

    /// <summary>Sends unclaimed rewards by mail: those of finished quests, and of the boxes that the quests' points unlock.</summary>
    /// <param name="feature">The feature that opens these quests. The quests are skipped while it is closed.</param>
    /// <param name="boxes">
    /// The contents of the boxes; null for boxes that can't be opened. Must be a lazy query, because the boxes can only be opened after this method has added
    /// the quests' points.
    /// </param>
    private void SendUnclaimed(int[] types, ResourceType points, FunctionOpenType feature, IEnumerable<List<QuestReward>?> boxes)
    {
        const int mailTitleText = 698505;
        const int unclaimedRewardsText = 698506;
        var gifts = new List<QuestReward>();
        if (Features.IsOpen(Tables, Player, feature))
        {
            foreach (var quest in Player.Quests.Data.Where(quest => types.Contains(QuestTable[quest.Id].Type)).ToList())
            {
                gifts.AddRange(Finish(quest.Id, answer: new(), changes: new()) ?? []); // these messages aren't sent, since all quests begin anew
            }
            Purse.Gain([.. gifts.Where(gift => gift.ItemId == -(int)points)]); // a negative id stands for a resource
            gifts.RemoveAll(gift => gift.ItemId == -(int)points);
        }
        gifts.AddRange(boxes.SelectMany(static box => box ?? []));
        if (gifts.Count > 0)
        {
            var kinds = gifts.GroupBy(static gift => gift.ItemId);
            Mails.Send(mailTitleText, unclaimedRewardsText, [.. kinds.Select(static kind => new QuestReward { ItemId = kind.Key, Num = kind.Sum(static gift => gift.Num) })]);
        }
    }

    /// <summary>Begins all quests of these types anew, and resets their points.</summary>
    private void Restart(int[] types, ResourceType points)
    {
        foreach (var info in QuestTable.Where(quest => types.Contains(quest.Value.Type)))
        {
            Restart(info.Key);
        }
        Purse.Pay(points, (int)Purse.Amount(points));
    }

    /// <summary>Begins a quest anew. Only what the player does from now on counts.</summary>
    private void Restart(int id)
    {
        if (Find(id) == null)
        {
            Begin(id);
        }
        var quest = Find(id)!;
        quest.Step = 1;
        quest.Value = 0;
        Player.QuestStartCounts[id] = CountFor(StepOf(quest));
    }

    /// <summary>Counts a finished quest for other quests and for rewards, and adds the new counts to the message.</summary>
    private void CountFinished(QuestInfo info, MSG_NOTICE_UPDATE_QUEST changes)
    {
        switch (info.Type)
        {
            case _dailyQuest:
                Player.CountGoal(Goal.DailyQuests);
                changes.DailyQuestCompleteCount = ++Player.Quests.DailyQuestCompleteCount;
                break;
            case _weeklyQuest:
                Player.CountGoal(Goal.WeeklyQuests);
                break;
            case _achievement:
                var achievements = Tables.Get<AchievementInfoList>()._List.SelectMany(static type => type.AchievementQuestInfoList);
                Player.Quests.AchievementPoint += achievements.FirstOrDefault(quest => quest.AchievementId == info.Id)?.AchievementPoint ?? 0;
                changes.AchievementPoint = Player.Quests.AchievementPoint;
                break;
        }
    }

    /// <summary>Opens a box for the points of daily quests. Returns null if that isn't possible.</summary>
    private List<QuestReward>? OpenDailyBox(int id)
    {
        var box = Tables.Get<QuestDailyInfoList>()._List[0].QuestDailyRewardList.Find(box => box.Id == id);
        if (box == null || Purse.Amount(ResourceType.RT_DailyRank) < box.Rank || IsOpened(Player.Quests.DailyRankTakeRewardNum, id))
        {
            return null;
        }
        Player.Quests.DailyRankTakeRewardNum |= 1 << id;
        return box.Reward;
    }

    /// <summary>Opens a box for the points of weekly quests. Returns null if that isn't possible.</summary>
    private List<QuestReward>? OpenWeeklyBox(int id)
    {
        var box = Tables.Get<QuestWeeklyInfoList>()._List[0].QuestWeeklyRewardList.Find(box => box.Id == id);
        if (box == null || Purse.Amount(ResourceType.RT_WeeklyRank) < box.Rank || IsOpened(Player.Quests.WeeklyRankTakeRewardNum, id))
        {
            return null;
        }
        Player.Quests.WeeklyRankTakeRewardNum |= 1 << id;
        return box.Reward;
    }

    /// <summary>Opens a box for the points of achievements. Returns null if that isn't possible.</summary>
    /// <param name="id">Number of the box, from 1.</param>
    private List<QuestReward>? OpenAchievementBox(int id, MSG_NOTICE_UPDATE_QUEST changes)
    {
        var box = Tables.Get<AchievementRankInfoList>()._List.ElementAtOrDefault(id - 1);
        if (box == null || Player.Quests.AchievementPoint < box.AchievementRank || IsOpened(Player.Quests.AchievementRank, id))
        {
            return null;
        }
        Player.Quests.AchievementRank |= 1 << id; // not points, but a flag for each opened box
        changes.AchievementRank = Player.Quests.AchievementRank;
        return box.AchievementReward;
    }

    /// <param name="openedBoxes">Flags of the opened boxes: bit n is for id n.</param>
    private static bool IsOpened(int openedBoxes, int id) => (openedBoxes & (1 << id)) != 0;
}
