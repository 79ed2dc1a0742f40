using QuestMsg;

namespace Vantor.LocalServices;

/// <content>The part of QuestArea for the quests of a newcomer's first seven days.</content>
internal sealed partial class QuestArea
{
    /// <summary>The type of the seven days' quests in the quest table.</summary>
    private const int _sevenDaysQuestType = 8;

    /// <summary>The current day, from 0. After the seven days, 7 or more.</summary>
    private long DayOfEvent => (Clock.Seconds - Player.Quests.Start7DayTime) / ServerClock.SecondsADay;

    /// <summary>The quests, boxes and gifts of the seven days; null once these are over.</summary>
    private SevenActivityInfo? SevenDays => Tables.Get<ActivityInfo>().SevenActivityInfoList.GetValueOrDefault(Player.Quests.Activity7DaysId);

    /// <summary>Starts the quests of the first seven days, once for each player. Their days change at midnight.</summary>
    private void BeginSevenDays()
    {
        var today = Clock.Today * ServerClock.SecondsADay;
        if (Player.Quests.Start7DayTime > 0)
        {
            Player.Quests.Start7DayTime = Math.Min(Player.Quests.Start7DayTime, today); // a later time was saved while the device's clock was wrong
            return;
        }
        Player.Quests.Activity7DaysId = 1;
        Player.Quests.Start7DayTime = today;
        foreach (var quest in SevenDays?.DayQuestList.SelectMany(static day => day.QuestIdList) ?? [])
        {
            Begin(quest);
        }
    }

    private void SendSevenDays()
    {
        if (EndSevenDaysIfOver() is { Count: > 0 } ended)
        {
            Send(new MSG_NOTICE_UPDATE_QUEST { RemoveQuestId = { ended.Select(static quest => quest.Id) } });
        }
        var quests = Player.Quests;
        Send(new MSG_RESP_7DAYS { Activity7DaysId = quests.Activity7DaysId, Start7DayTime = quests.Start7DayTime, Take7DayFlag = quests.Take7DayFlag });
    }

    /// <summary>Removes and returns the quests of the seven days if their time is over, and sends unclaimed rewards by mail.</summary>
    /// <remarks>Uses <see cref="ServerClock.TrustedSeconds"/>, since the device's clock may be wrong.</remarks>
    private List<QUEST_INFO> EndSevenDaysIfOver()
    {
        const int firstWeekText = 685113;
        const int unclaimedRewardsText = 685114;
        var quests = Player.Quests;
        if (SevenDays is not { } info || Clock.TrustedSeconds < quests.Start7DayTime + info.Duration)
        {
            return [];
        }
        var ended = quests.Data.Where(quest => QuestTable[quest.Id].Type == _sevenDaysQuestType).ToList();
        var done = ended.FindAll(IsDone);
        done.ForEach(static quest => quest.Step = 0); // 0 means that the reward was claimed
        var boxes = Enumerable.Range(0, info.DayQuestList.Count + 1).Where(CanOpen).SelectMany(BoxOf);
        if (done.SelectMany(quest => QuestTable[quest.Id].Reward).Concat(boxes).Concat(TakeTimeGifts()).ToList() is { Count: > 0 } unclaimed)
        {
            Mails.Send(firstWeekText, unclaimedRewardsText, unclaimed);
        }
        ended.ForEach(quest => quests.Data.Remove(quest));
        quests.Activity7DaysId = 0;
        return ended;
    }

    /// <summary>Returns the unclaimed gifts for the time since the first login, and marks them as taken.</summary>
    private List<QuestReward> TakeTimeGifts()
    {
        var taken = Player.TimeGifts.TimeGiftRewardFlag;
        Player.TimeGifts.TimeGiftRewardFlag = uint.MaxValue;
        Send(Player.TimeGifts);
        // The first gift has bit 1, not bit 0.
        return [.. Tables.Get<ActivityInfo>().OnlineRewardInfoList.Where((_, index) => (taken & (2u << index)) == 0).SelectMany(static gift => gift.RewardList)];
    }

    /// <summary>Sells the gift of a day for gems.</summary>
    /// <param name="day">Day of the seven, from 1.</param>
    private Refusal SellGift(int day)
    {
        var isOnSale = day <= DayOfEvent + 1 && SevenDays?.DayGiftList.ElementAtOrDefault(day - 1) != null;
        var bit = 1 << ((SevenDays?.DayQuestList.Count ?? 0) + day); // Take7DayFlag has the bits of the boxes first, then those of the gifts
        if (!isOnSale || (Player.Quests.Take7DayFlag & bit) != 0)
        {
            return Refusal.Unspecified;
        }
        var gift = SevenDays!.DayGiftList[day - 1];
        if (!Purse.Pay(ResourceType.RT_Gem, gift.Gem))
        {
            return Refusal.Unspecified;
        }
        Player.Quests.Take7DayFlag |= bit;
        Purse.Gain(new QuestReward { ItemId = gift.ItemId, Num = gift.Num });
        return Refusal.None;
    }

    /// <summary>Opens a box of the seven days. Returns null if that isn't possible.</summary>
    /// <param name="box">Day of the seven, from 1; 0 for the box of all days.</param>
    private List<QuestReward>? OpenSevenDaysBox(int box)
    {
        if (!CanOpen(box))
        {
            return null;
        }
        Player.Quests.Take7DayFlag |= 1 << box;
        return BoxOf(box);
    }

    /// <summary>Whether all quests of a box are done and claimed, and the box isn't opened yet.</summary>
    private bool CanOpen(int box)
    {
        var days = SevenDays?.DayQuestList ?? [];
        var required = box == 0 ? days : days.Skip(box - 1).Take(1).ToList();
        return box >= 0 && required.Count > 0 && required.SelectMany(static day => day.QuestIdList).All(quest => Find(quest)?.Step == 0)
            && (Player.Quests.Take7DayFlag & (1 << box)) == 0;
    }

    /// <summary>Returns the content of a box.</summary>
    /// <param name="box">Day of the seven, from 1; 0 for the box of all days, which is the last in the table.</param>
    private List<QuestReward> BoxOf(int box) => SevenDays!.DayRewardList[box == 0 ? SevenDays.DayQuestList.Count : box - 1].RewardList;

    /// <summary>Whether the day of a quest has come. Always true for quests outside of the seven days.</summary>
    private bool IsAvailableToday(int quest)
    {
        var day = SevenDays?.DayQuestList.FindIndex(day => day.QuestIdList.Contains(quest)) ?? -1;
        return day <= DayOfEvent;
    }
}
