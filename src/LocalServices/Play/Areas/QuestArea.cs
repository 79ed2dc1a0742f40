using QuestMsg;
using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>The main quests, one after another: what to do next on the island. And the quests of a newcomer's first seven days.</summary>
internal sealed class QuestArea : Area
{
    private const int _mainQuest = 1;
    private const int _sevenDays = 8;
    private const int _secondsADay = 86_400;

    /// <summary>For the pass, with each quest.</summary>
    private const int _passPoints = 20;

    public QuestArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_RECEIVE_REWARD>(Reward);
        On<MSG_REQUEST_COMPLETE_QUEST>(request => Send(new MSG_RESP_COMPLETE_QUEST { RetCode = (int)Complete(request.QuestId) }));
        On<MSG_REQUEST_7DAYS>(_ => TellSevenDays());
    }

    /// <summary>What a quest step counts. The numbers are those of the table.</summary>
    private enum Goal
    {
        ExpeditionStage = 4,
        BuildingsOfType = 8,
        HeroesOfLevel = 10,
        PlayerLevel = 13,
        HeroesOnGuard = 17,
        Harvests = 56,
        BuildingLevel = 60,
        LookAtResonance = 69,
        LookAtRankings = 72,
        HandbookExperience = 79,
        Friends = 82,
        HeroesWithRune = 87,
        SaySomething = 90,
    }

    private Dictionary<int, QuestInfo> Quests => Tables.Get<QuestInfoList>()._List;

    private SevenActivityInfo? SevenDays => Tables.Get<ActivityInfo>().SevenActivityInfoList.GetValueOrDefault(Player.Quests.Activity7DaysId);

    public override void Enter()
    {
        if (!Player.HasBegunQuests)
        {
            Player.HasBegunQuests = true;
            var later = Quests.Values.Select(quest => quest.NextQuest).ToHashSet();
            Begin(Quests.First(quest => quest.Value.Type == _mainQuest && !later.Contains(quest.Key)).Key);
        }
        BeginSevenDays();
        BeginChapters();
        Forget();
        EndSevenDays();
        Count();
        Send(Player.Quests);
    }

    /// <summary>To be called after whatever the player has done.</summary>
    public void TellProgress()
    {
        if (Count() is { Count: > 0 } changed)
        {
            Send(new MSG_NOTICE_UPDATE_QUEST { QuestData = { changed } });
        }
    }

    private static int TargetOf(QuestStepInfo step) => Math.Max(step.QuestValue6, 1);

    private void Begin(int quest)
    {
        if (Quests.ContainsKey(quest))
        {
            Player.Quests.Data.Add(new QUEST_INFO { Id = quest, Step = 1 });
        }
    }

    /// <summary>Quests that the table no longer has.</summary>
    private void Forget()
    {
        foreach (var quest in Player.Quests.Data.Where(quest => !Quests.ContainsKey(quest.Id)).ToList())
        {
            Player.Quests.Data.Remove(quest);
        }
    }

    /// <summary>Once for each player. The days change at midnight.</summary>
    private void BeginSevenDays()
    {
        if (Player.Quests.Start7DayTime > 0)
        {
            return;
        }
        Player.Quests.Activity7DaysId = 1;
        Player.Quests.Start7DayTime = Clock.Seconds / _secondsADay * _secondsADay;
        foreach (var quest in SevenDays?.DayQuestList.SelectMany(static day => day.QuestIdList) ?? [])
        {
            Begin(quest);
        }
    }

    /// <summary>Each chapter of the expedition has gifts for some of its stages.</summary>
    private void BeginChapters()
    {
        foreach (var quest in Tables.Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.QuestList).Where(quest => Find(quest) == null))
        {
            Begin(quest);
        }
    }

    private void TellSevenDays()
    {
        if (EndSevenDays() is { Count: > 0 } over)
        {
            Send(new MSG_NOTICE_UPDATE_QUEST { RemoveQuestId = { over.Select(static quest => quest.Id) } });
        }
        var quests = Player.Quests;
        Send(new MSG_RESP_7DAYS { Activity7DaysId = quests.Activity7DaysId, Start7DayTime = quests.Start7DayTime, Take7DayFlag = quests.Take7DayFlag });
    }

    /// <summary>
    /// Removes the quests of the seven days once their time is over, and tells which. No other event follows. What was done by
    /// then but not collected comes by mail.
    /// </summary>
    private List<QUEST_INFO> EndSevenDays()
    {
        const int title = 685113;
        const int text = 685114;
        var quests = Player.Quests;
        if (SevenDays is not { } info || Clock.Seconds < quests.Start7DayTime + info.Duration)
        {
            return [];
        }
        var over = quests.Data.Where(quest => Quests[quest.Id].Type == _sevenDays).ToList();
        var done = over.FindAll(IsDone);
        done.ForEach(static quest => quest.Step = 0);
        var boxes = Enumerable.Range(0, info.DayQuestList.Count + 1).Where(CanOpen).SelectMany(BoxOf);
        if (done.SelectMany(quest => Quests[quest.Id].Reward).Concat(boxes).ToList() is { Count: > 0 } left)
        {
            Mails.Send(title, text, left);
        }
        over.ForEach(quest => quests.Data.Remove(quest));
        quests.Activity7DaysId = 0;
        return over;
    }

    private bool IsDone(QUEST_INFO quest) => quest.Step > 0 && quest.Value >= TargetOf(Quests[quest.Id].StepInfoList[0]);

    /// <summary>The quests in which something is new.</summary>
    private List<QUEST_INFO> Count()
    {
        List<QUEST_INFO> changed = [];
        foreach (var quest in Player.Quests.Data)
        {
            if (quest.Step > 0 && Quests[quest.Id].StepInfoList[0] is var step && Math.Min(Progress(step), TargetOf(step)) is var value && value > quest.Value)
            {
                quest.Value = value;
                changed.Add(quest);
            }
        }
        return changed;
    }

    private int Progress(QuestStepInfo step) => (Goal)step.SubType switch
    {
        Goal.ExpeditionStage => Player.Expedition.Data.CurStageId >= step.QuestValue1 ? 1 : 0,
        Goal.HeroesOfLevel => Player.Heroes.Data.Count(hero => Player.Heroes.LevelOf(hero) >= step.QuestValue1),
        Goal.PlayerLevel => (int)Player.Role.Level,
        Goal.HeroesOnGuard => Player.Heroes.Data.Count(hero => hero.BaseId > 0),
        Goal.BuildingsOfType => Player.Buildings.Count(building => Tables.Get<BuildingInfoList>()._List[building.BuildingId].BuildingType == step.QuestValue1),
        Goal.Harvests => Player.Harvests,
        Goal.BuildingLevel => Home.LevelOf(step.QuestValue1) + 1,
        Goal.HandbookExperience => Player.Heroes.HandhookExp,
        Goal.HeroesWithRune => Player.Heroes.Data.Count(hero => hero.RuneId > 0),
        Goal.Friends => Player.Friends.Friends.Count,
        _ => 0,
    };

    /// <summary>What only the client can see: that the player has looked at something.</summary>
    private Refusal Complete(int id)
    {
        if (Find(id) is not { } quest || (Goal)Quests[id].StepInfoList[0].SubType is not (Goal.LookAtResonance or Goal.LookAtRankings or Goal.SaySomething))
        {
            return Refusal.Unknown;
        }
        if (quest.Step > 0 && quest.Value == 0)
        {
            quest.Value = TargetOf(Quests[id].StepInfoList[0]);
            Send(new MSG_NOTICE_UPDATE_QUEST { QuestData = { quest } });
        }
        return Refusal.None;
    }

    private QUEST_INFO? Find(int id) => Player.Quests.Data.FirstOrDefault(quest => quest.Id == id);

    private void Reward(MSG_REQUEST_RECEIVE_REWARD request)
    {
        var answer = new MSG_RESP_RECEIVE_REWARD { Type = request.Type, Value = request.Value };
        if (request.Type is RECEIVE_REWARD_TYPE.Rrtt7DayComplete or RECEIVE_REWARD_TYPE.Rrtt7DayUltimate)
        {
            OpenBox(request.Type == RECEIVE_REWARD_TYPE.Rrtt7DayUltimate ? 0 : request.Value, answer);
            Send(answer);
            return;
        }
        if (request.Type != RECEIVE_REWARD_TYPE.RrttQuest || Find(request.Value) is not { } quest || !IsDone(quest) || !HasCome(quest.Id))
        {
            answer.RetCode = (int)Refusal.Unknown;
            Send(answer);
            return;
        }
        var info = Quests[quest.Id];
        Give(info.Reward, answer);
        answer.RewardTokenPoint = Passes.Gain(_passPoints);
        quest.Step = 0;
        var news = new MSG_NOTICE_UPDATE_QUEST();
        if (info.Type == _mainQuest)
        {
            Player.Quests.Data.Remove(quest);
            Begin(info.NextQuest);
            Count();
            news.RemoveQuestId.Add(quest.Id);
            news.QuestData.Add(Player.Quests.Data.Where(next => next.Id == info.NextQuest));
        }
        else
        {
            news.QuestData.Add(quest);
        }
        Send(answer);
        Send(news);
    }

    private void Give(List<QuestReward> rewards, MSG_RESP_RECEIVE_REWARD answer)
    {
        Purse.Gain(rewards);
        answer.ItemData.Add(rewards.Where(part => part.ItemId > 0).Select(part => new ItemMsg.ITEM_INFO { ItemId = (uint)part.ItemId, Count = (uint)part.Num }));
        answer.ResourceData.Add(rewards.Where(part => part.ItemId < 0).Select(part => new ItemMsg.RESOURCE_INFO { ResourceType = -part.ItemId, Count = part.Num }));
    }

    /// <param name="box">A day of the seven, from 1; 0 for all of them, whose box stands behind those of the days in the table.</param>
    private void OpenBox(int box, MSG_RESP_RECEIVE_REWARD answer)
    {
        if (!CanOpen(box))
        {
            answer.RetCode = (int)Refusal.Unknown;
            return;
        }
        Player.Quests.Take7DayFlag |= 1 << box;
        Give(BoxOf(box), answer);
    }

    /// <summary>All quests of the box are done and collected, and the box itself isn't yet.</summary>
    private bool CanOpen(int box)
    {
        var days = SevenDays?.DayQuestList ?? [];
        var wanted = box == 0 ? days : days.Skip(box - 1).Take(1).ToList();
        return box >= 0 && wanted.Count > 0 && wanted.SelectMany(static day => day.QuestIdList).All(quest => Find(quest)?.Step == 0)
            && (Player.Quests.Take7DayFlag & (1 << box)) == 0;
    }

    private List<QuestReward> BoxOf(int box) => SevenDays!.DayRewardList[box == 0 ? SevenDays.DayQuestList.Count : box - 1].RewardList;

    /// <summary>The quests of the seven days open with their day.</summary>
    private bool HasCome(int quest)
    {
        var day = SevenDays?.DayQuestList.FindIndex(day => day.QuestIdList.Contains(quest)) ?? -1;
        return day <= (Clock.Seconds - Player.Quests.Start7DayTime) / _secondsADay;
    }
}
