using AccountMsg;
using ActivityMsg;
using ArenaMsg;
using DuplicateMsg;
using FriendMsg;
using Google.Protobuf;
using GuideMsg;
using GuildMsg;
using GuildQuestMsg;
using GuildWishMsg;
using HeroMsg;
using MailMsg;
using OperatingActivitiesMsg;
using QuestMsg;
using RaceGiftMsg;
using RankMsg;
using RewardBarMsg;
using Vantor.LocalServices;

namespace Vantor.Tests.Weeks;

/// <content>The part that claims rewards. The class is an automatic player, who uses the real local servers without a client.</content>
internal sealed partial class AutomaticPlayer
{
    /// <summary>The kind of the reward boxes for daily quests in <see cref="Diary.Boxes"/>.</summary>
    public const string Daily = "daily";

    /// <summary>The kind of the reward boxes for weekly quests in <see cref="Diary.Boxes"/>.</summary>
    public const string Weekly = "weekly";

    /// <summary>The number of reward boxes for daily quests, and also for weekly quests.</summary>
    public const int QuestBoxCount = 4;

    // Ids of the cards in the mall, which bring a reward every day.
    private const int _weeklyCard = 37;
    private const int _monthlyCard = 38;

    private void ClaimAll()
    {
        const double lookSeconds = 5;
        const double clickSeconds = 2;
        if (_habit.Pays && !Player.Cards.CardDatas.Any(static card => card.MallId == _monthlyCard))
        {
            Server.Deliver(_user, $"card {Diary.Day}", Tables.Get<MallInfoList>()._Mall_DailyCycleCardInfoList[_monthlyCard].pc_id); // buys the card
        }
        var clickCount = GetClaimRequests().Count(request => Request(request)) + OpenBoxes() + HandleKingdomOrders();
        PassTime(lookSeconds + (clickSeconds * clickCount));
    }

    /// <summary>Returns requests that claim rewards, or lead to more of them, such as joining a guild. The servers refuse what isn't possible yet.</summary>
    private IEnumerable<IMessage> GetClaimRequests()
    {
        yield return new MSG_REQUEST_GLOBAL_MAIL();
        foreach (var kind in (MAIL_TYPE[])[MAIL_TYPE.MtSystem, MAIL_TYPE.MtUnion])
        {
            yield return new MSG_REQUEST_MAIL_OPERATE { Aciton = MAIL_ACTION.MaBatchGot, Type = kind };
        }
        foreach (var hero in Player.Heroes.Data.Where(static hero => hero.GotRewards == 0).ToList())
        {
            yield return new MSG_REQUEST_HEROS_REWARDS { HeroId = hero.HeroId };
        }
        foreach (var feature in Tables.Get<AccountInfoList>().FunctionInfoList.Where(feature => feature.Value.AwardRes?.Count > 0 && IsOpen((FunctionOpenType)feature.Key)))
        {
            yield return new MSG_REQUEST_GET_FUNCTION_OPEN_REWARD { FunctionOpenId = (uint)feature.Key };
        }
        if (Player.Expedition.Data.CurStageId > 0)
        {
            yield return new MSG_REQUEST_RECEIVE_KING_EXPEDITION_REWARD { Receive = true };
            if (IsOpen(Feature.QuickRewards) && Player.Expedition.Data.DailyFreeNum > 0)
            {
                yield return new MSG_REQUEST_QUICK_HANG { Free = true };
            }
        }
        if (IsOpen(Feature.EventCentre))
        {
            // The events whose rewards are claimed one day after another.
            yield return new MSG_REQUEST_ACTIVITY_GET_REWARDS { Type = Calendar.Shared.Week.Type, Id = Player.Week.Count + 1 };
            yield return new MSG_REQUEST_ACTIVITY_GET_REWARDS { Type = Calendar.Shared.Month.Type, Id = Player.Month.Count + 1 };
            const int maxGifts = 5; // none of the following three events has more gifts
            for (var i = 1; i <= maxGifts; i++)
            {
                yield return new MSG_REQUEST_ACCUMULATE_GET_REWARDS { Id = (uint)i };
                yield return new MSG_REQUEST_ACTIVITY_GET_TIME_GIFT_REWARD { ListId = i };
                yield return new MSG_REQUEST_ACTIVITY_HERO_SUMMON_GET_REWARD { ListId = i };
            }
        }
        if (IsOpen(Feature.CardDraw))
        {
            for (var i = 0; i < Tables.Get<RaceGiftListInfo>().DrawRewardList.Count; i++)
            {
                yield return new MSG_REQUEST_GET_SPECIAL_AWARD { RewardIdx = (uint)i };
            }
        }
        if (IsOpen(Feature.LimitedTimeEvents))
        {
            const uint checkIn = 1;
            yield return new MSG_REQUEST_OA_CHECKIN_OPERATION { Id = checkIn, Index = (uint)(_session.Clock.Today - _session.EventWeeks.Current.Begin) };
            foreach (var (id, activity) in Calendar.Shared.Events.Elems.Where(static activity => activity.Value.Quests != null))
            {
                foreach (var slot in activity.Quests.Slots.Keys)
                {
                    yield return new MSG_REQUEST_QUESTS_GOT_REWARDS { Id = id, SlotId = slot };
                }
            }
        }
        if (IsOpen(Feature.Mall))
        {
            // The daily free gift depends on the player's raid tier.
            var raidTier = LocalServices.Features.RaidTier(Tables, Player);
            yield return new MSG_REQUEST_ACTIVITY_BUY_GIFT { GiftType = ACTIVITY_TYPE.AtDailyGift, GiftId = raidTier == 1 ? 1 : (raidTier * 100) + 1 };
            yield return new MSG_REQUEST_ACTIVITY_BUY_DAILY_CYCLE_CARD { MallId = _weeklyCard };
            yield return new MSG_REQUEST_ACTIVITY_GET_CARD_REWARD { MallId = _weeklyCard };
            yield return new MSG_REQUEST_ACTIVITY_GET_CARD_REWARD { MallId = _monthlyCard };
        }
        yield return new MSG_REQUEST_REWARD_TOKEN_ONE_GET(); // all rewards of the activity pass
        if (IsOpen(Feature.Feats))
        {
            yield return new MSG_REQUEST_FEATS_LEVEL_UP();
            yield return new MSG_REQUEST_FEATS_GET_DAILY_REWARD();
        }
        if (IsOpen(Feature.Rankings))
        {
            yield return new MSG_REQUEST_RANK_GOT_REWARDS();
        }
        if (IsOpen(Feature.SkyArena))
        {
            const int tierCount = 6; // in each of the two arenas
            foreach (var arena in (EM_ARENA_TYPE[])[EM_ARENA_TYPE.EArenaPlunder, EM_ARENA_TYPE.EArenaPeak])
            {
                for (var tier = 1; tier <= tierCount; tier++)
                {
                    // The reward for reaching a tier: 201 is the first step of tier 2.
                    yield return new MSG_REQUEST_ARENA_GET_GRADE_REWARD { ArenaType = arena, GradeId = (uint)((tier * 100) + 1) };
                }
            }
        }
        if (IsOpen(Feature.Showdown))
        {
            yield return new MSG_REQUEST_GET_AWARD { ArenaType = EM_ARENA_TYPE.EArenaShowdown };
            yield return new MSG_REQUEST_ARENA_GET_SHOWDOWN_REWARD();
        }
        if (IsOpen(Feature.Friends))
        {
            foreach (var otherPlayer in Server.SimulatedPlayers.All.Where(otherPlayer => !Player.Friends.Friends.Contains(otherPlayer.Role.UserId)).ToList())
            {
                yield return new MSG_REQUEST_FRIEND_LIST_OPERATE { Operate = FRIEND_OPERATE.FoAdd, UserId = otherPlayer.Role.UserId };
            }
            yield return new MSG_REQUEST_DONATE_AND_RECV_FS();
        }
        if (IsOpen(Feature.Guild) && Player.Guild.GuildId == 0)
        {
            const ulong openGuildId = 3; // this guild admits all players at once
            yield return new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = openGuildId };
        }
        if (Player.Guild.GuildId != 0 && IsOpen(Feature.GuildDivination))
        {
            yield return new MSG_REQUEST_DIVINATION_LOAD();
            if (Player.Divination is { UsedTimes: 0, Cards: [var card, ..] })
            {
                yield return new MSG_REQUEST_DIVINATION_OPEN { Id = card };
            }
        }
        if (Player.Guild.GuildId != 0 && IsOpen(Feature.GuildWishes))
        {
            yield return new MSG_REQUEST_GWISH_LOAD();
            yield return new MSG_REQUEST_GWISH_LIKE();
            yield return new MSG_REQUEST_GWISH_PUBLISH { Type = FRAGMENT_TYPE.FtHero, Id = (uint)GetBestHeroes(1)[0].HeroId };
        }
        if (Player.RewardBar.Bars.Count > 0)
        {
            yield return new MSG_REQUEST_REWARD_BAR_LOAD();
            foreach (var box in Player.RewardBar.Bars.Where(static box => box.Status == BAR_STATUS.BsOpened).ToList())
            {
                yield return new MSG_REQUEST_REWARD_BAR_GAINS { SlotId = box.SlotId };
            }
            // RefreshAt is 0 if no box is being opened. Only one can be opened at a time.
            if (Player.RewardBar.RefreshAt == 0 && Player.RewardBar.Bars.FirstOrDefault(static box => box.Status == BAR_STATUS.BsUnopened) is { } next)
            {
                yield return new MSG_REQUEST_REWARD_BAR_OPEN { SlotId = next.SlotId, Mode = OPEN_MODE.OmFree };
            }
        }
    }

    /// <summary>Opens the reward boxes of quests and achievements, and returns how many.</summary>
    private int OpenBoxes()
    {
        (RECEIVE_REWARD_TYPE Type, FunctionOpenType RequiredFeature, string Name, int BoxCount)[] kinds =
        [
            (RECEIVE_REWARD_TYPE.RrttChapter, Feature.MainQuests, "chapter", 3),
            (RECEIVE_REWARD_TYPE.RrttDailyRank, Feature.DailyQuests, Daily, QuestBoxCount),
            (RECEIVE_REWARD_TYPE.RrttWeeklyRank, Feature.WeeklyQuests, Weekly, QuestBoxCount),
            (RECEIVE_REWARD_TYPE.RrttAchievement, Feature.Achievements, "achievements", 5),
            (RECEIVE_REWARD_TYPE.Rrtt7DayComplete, Feature.EventCentre, "first week", 7),
            (RECEIVE_REWARD_TYPE.Rrtt7DayUltimate, Feature.EventCentre, "whole first week", 1),
        ];
        var opened = 0;
        foreach (var (type, _, name, boxCount) in kinds.Where(kind => IsOpen(kind.RequiredFeature)))
        {
            for (var box = 1; box <= boxCount; box++)
            {
                if (Request(new MSG_REQUEST_RECEIVE_REWARD { Type = type, Value = box }, $"{name} boxes"))
                {
                    Diary.Boxes.Add((Diary.Day, name, box));
                    opened++;
                }
            }
        }
        return opened;
    }

    /// <summary>Claims finished kingdom orders and sends heroes on new ones. Returns the number of clicks.</summary>
    private int HandleKingdomOrders()
    {
        if (!IsOpen(Feature.KingdomOrders))
        {
            return 0;
        }
        var clickCount = Request(new MSG_REQUEST_TAKE_REWARD_ORDER()) ? 1 : 0;
        var (orderTable, heroTable) = (Tables.Get<OrderQuestInfoList>()._List, Tables.Get<HeroInfoList>()._List);
        foreach (var order in Player.KingdomOrders.Data.Where(static order => order.StartTime < 1).OrderByDescending(order => orderTable[order.Id].Quality).ToList())
        {
            var info = orderTable[order.Id];
            var busyHeroes = Player.KingdomOrders.Data.SelectMany(static other => other.HeroIds).ToHashSet();
            var free = Player.Heroes.Data.Where(hero => !hero.IsLimitHero && !busyHeroes.Contains(hero.HeroId)).OrderByDescending(static hero => hero.Star).ToList();
            var chosen = new List<HERO_INFO>();
            foreach (var race in info.HeroRace)
            {
                if (free.Find(hero => heroTable[hero.HeroId].Race == race) is { } hero)
                {
                    free.Remove(hero);
                    chosen.Add(hero);
                }
            }
            // At least RankNum of the heroes need Rank stars or more.
            if (chosen.Count == info.HeroNum && chosen.Count(hero => hero.Star >= info.Rank) >= info.RankNum)
            {
                Request(new MSG_REQUEST_DISPATCH_HERO { Id = order.Id, HeroIds = { chosen.Select(static hero => hero.HeroId) } });
                clickCount++;
            }
        }
        return clickCount;
    }

    /// <summary>
    /// Claims the reward of one finished quest. Returns false if there is none. Also reports actions that the servers only learn from the client.
    /// </summary>
    private bool ClaimQuest()
    {
        const double clickSeconds = 3;
        Goal[] reportedGoals = [Goal.LookAtResonance, Goal.LookAtRankings, Goal.LookAtGuild, Goal.LookAtWeeklyQuests, Goal.FollowLink, Goal.FollowForumLink, Goal.SendChatMessage];
        var quests = Tables.Get<QuestInfoList>()._List;
        foreach (var quest in Player.Quests.Data.Where(static quest => quest.Step > 0).ToList())
        {
            var info = quests[quest.Id];
            var feature = info.Type switch // the types of the quest table
            {
                3 => Feature.DailyQuests,
                4 => Feature.WeeklyQuests,
                6 => Feature.Achievements,
                8 => Feature.EventCentre, // quests of the first week
                5 or 9 or 10 => Feature.SkyArena, // 5: raids; 9 and 10: reward boxes of the showdown and the Peak Arena
                _ => Feature.MainQuests,
            };
            if (!IsOpen(feature))
            {
                continue;
            }
            if (quest.Value == 0 && reportedGoals.Contains((Goal)info.StepInfoList[quest.Step - 1].SubType))
            {
                Request(new MSG_REQUEST_COMPLETE_QUEST { QuestId = quest.Id, Step = quest.Step });
            }
            if (_session.Quests.IsDone(quest))
            {
                Request(new MSG_REQUEST_RECEIVE_REWARD { Type = RECEIVE_REWARD_TYPE.RrttQuest, Value = quest.Id }, diaryEntry: "quests");
                var isOver = quest.Step == 0 || !Player.Quests.Data.Contains(quest); // a quest that is over has no step, or leaves the list
                if (isOver)
                {
                    Diary.AddToWeek($"{NameOf(feature)} done");
                    PassTime(clickSeconds);
                    return true;
                }
            }
        }
        return false;
    }
}
