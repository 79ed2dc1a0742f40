using QuestMsg;
using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>The main quests, one after another: what to do next on the island.</summary>
internal sealed class QuestArea : Area
{
    private const int _mainQuest = 1;

    /// <summary>Stands for the core, whatever it looks like.</summary>
    private const int _core = 1;

    public QuestArea(Session session)
        : base(session) => On<MSG_REQUEST_RECEIVE_REWARD>(Reward);

    /// <summary>What a quest step counts. The numbers are those of the table.</summary>
    private enum Goal
    {
        BuildingsOfType = 8,
        HeroesOfLevel = 10,
        PlayerLevel = 13,
        HeroesOnGuard = 17,
        Harvests = 56,
        BuildingLevel = 60,
    }

    private Dictionary<int, QuestInfo> Quests => Tables.Get<QuestInfoList>()._List;

    private QUEST_INFO? Current => Player.Quests.Data.FirstOrDefault();

    public override void Enter()
    {
        if (!Player.HasBegunQuests)
        {
            Player.HasBegunQuests = true;
            var later = Quests.Values.Select(quest => quest.NextQuest).ToHashSet();
            Begin(Quests.First(quest => quest.Value.Type == _mainQuest && !later.Contains(quest.Key)).Key);
        }
        Count();
        Send(Player.Quests);
    }

    /// <summary>To be called after whatever the player has done.</summary>
    public void TellProgress()
    {
        if (Count())
        {
            Send(new MSG_NOTICE_UPDATE_QUEST { QuestData = { Current } });
        }
    }

    private void Begin(int quest)
    {
        if (Quests.ContainsKey(quest))
        {
            Player.Quests.Data.Add(new QUEST_INFO { Id = quest, Step = 1 });
        }
    }

    /// <returns>True if there is something new.</returns>
    private bool Count()
    {
        if (Current is not { } quest)
        {
            return false;
        }
        var step = Quests[quest.Id].StepInfoList[0];
        var value = Math.Min(Progress(step), TargetOf(step));
        if (value <= quest.Value)
        {
            return false;
        }
        quest.Value = value;
        return true;
    }

    private int Progress(QuestStepInfo step) => (Goal)step.SubType switch
    {
        Goal.HeroesOfLevel => Player.Heroes.Data.Count(hero => hero.Level >= step.QuestValue1),
        Goal.PlayerLevel => (int)Player.Role.Level,
        Goal.HeroesOnGuard => Player.Heroes.Data.Count(hero => hero.BaseId > 0),
        Goal.BuildingsOfType => Player.Buildings.Count(building => Tables.Get<BuildingInfoList>()._List[building.BuildingId].BuildingType == step.QuestValue1),
        Goal.Harvests => Player.Harvests,
        Goal.BuildingLevel => Player.Buildings.Where(building => building.BuildingId == step.QuestValue1 || (building == Home.Core && step.QuestValue1 == _core)).Select(building => building.Level + 1).DefaultIfEmpty(0).Max(),
        _ => 0,
    };

    private static int TargetOf(QuestStepInfo step) => Math.Max(step.QuestValue6, 1);

    private void Reward(MSG_REQUEST_RECEIVE_REWARD request)
    {
        var answer = new MSG_RESP_RECEIVE_REWARD { Type = request.Type, Value = request.Value };
        if (request.Type != RECEIVE_REWARD_TYPE.RrttQuest || Current is not { } quest || quest.Id != request.Value
            || quest.Value < TargetOf(Quests[quest.Id].StepInfoList[0]))
        {
            answer.RetCode = (int)Refusal.Unknown;
            Send(answer);
            return;
        }
        var info = Quests[quest.Id];
        Purse.Gain(info.Reward);
        answer.ItemData.Add(info.Reward.Where(part => part.ItemId > 0).Select(part => new ItemMsg.ITEM_INFO { ItemId = (uint)part.ItemId, Count = (uint)part.Num }));
        answer.ResourceData.Add(info.Reward.Where(part => part.ItemId < 0).Select(part => new ItemMsg.RESOURCE_INFO { ResourceType = -part.ItemId, Count = part.Num }));
        Send(answer);

        Player.Quests.Data.Clear();
        Begin(info.NextQuest);
        Count();
        Send(new MSG_NOTICE_UPDATE_QUEST { RemoveQuestId = { quest.Id }, QuestData = { Player.Quests.Data } });
    }
}
