using QuestMsg;

namespace Vantor.LocalServices;

/// <content>The part of QuestArea that counts the player's progress.</content>
internal sealed partial class QuestArea
{
    private QuestStepInfo StepOf(QUEST_INFO quest) => QuestTable[quest.Id].StepInfoList[Math.Max(quest.Step - 1, 0)];

    /// <summary>
    /// Whether all steps of a quest are done, and its reward isn't claimed yet. Steps count from 1. Step 0 means that the reward was claimed.
    /// </summary>
    public bool IsDone(QUEST_INFO quest) =>
        quest.Step > 0 && quest.Step == QuestTable[quest.Id].StepInfoList.Count && quest.Value >= Math.Max(StepOf(quest).GetTargetValue(), 1);

    /// <summary>Counts a beaten monster that exists only for quests.</summary>
    public void CountMonster(int npc)
    {
        var quests = Player.Quests.Data.Where(quest => quest.Step > 0 && StepOf(quest) is var step && (Goal)step.SubType == Goal.Monsters && step.QuestValue1 == npc);
        var changed = quests.Where(quest => Advance(quest, quest.Value + 1)).ToList();
        if (changed.Count > 0)
        {
            Send(new MSG_NOTICE_UPDATE_QUEST { QuestData = { changed } });
        }
    }

    /// <summary>Updates the progress of all quests, and returns those that have changed.</summary>
    private List<QUEST_INFO> UpdateProgress() => Player.Quests.Data.Where(quest => quest.Step > 0 && Advance(quest, ProgressOf(quest))).ToList();

    /// <summary>Returns the progress of a quest's step. Daily and weekly quests only count what the player has done since the quest began.</summary>
    private int ProgressOf(QUEST_INFO quest)
    {
        var step = StepOf(quest);
        var isNothingLeft = (Goal)step.SubType switch
        {
            Goal.BuildingUpgrades => !Island.HasUpgradesLeft,
            Goal.HeroLevelsRaised => Roster.AreAllAtHighestLevel,
            Goal.Harvests => Player.QuestStartCounts.ContainsKey(quest.Id) && !Island.HasRoomForHarvest(Purse), // only daily and weekly quests, which may end before there is room
            _ => false,
        };
        if (isNothingLeft)
        {
            return step.GetTargetValue(); // the player can't do any more now, so the step is done
        }
        var countAtStart = Player.QuestStartCounts.GetValueOrDefault(quest.Id); // only daily and weekly quests have a value
        return CountFor(step) - countAtStart;
    }

    /// <summary>Updates the progress of a quest's step, and begins the next step when this one is done. Returns false if nothing has changed.</summary>
    /// <param name="value">The new progress.</param>
    private bool Advance(QUEST_INFO quest, int value)
    {
        var target = Math.Max(StepOf(quest).GetTargetValue(), 1);
        value = Math.Min(value, target);
        // Progress never decreases, except for this goal: heroes can leave the buildings that they guard.
        var decreases = value < quest.Value && (Goal)StepOf(quest).SubType == Goal.HeroesOnGuard && !IsDone(quest);
        if (value <= quest.Value && !decreases)
        {
            return false;
        }
        quest.Value = value;
        if (value == target && quest.Step < QuestTable[quest.Id].StepInfoList.Count)
        {
            quest.Step++;
            quest.Value = 0;
            Advance(quest, ProgressOf(quest)); // the next step may already be done
        }
        return true;
    }

    /// <summary>Returns the player's count for the goal of a quest step, such as the number of friends. QuestValue1 is a detail of the goal, such as a level.</summary>
    private int CountFor(QuestStepInfo step) => (Goal)step.SubType switch
    {
        Goal.ExpeditionStage => Player.Expedition.Data.CurStageId >= step.QuestValue1 ? 1 : 0,
        // These two goals only differ in what a click on the quest shows.
        Goal.BuildingLevelShownOnIsland or Goal.BuildingLevel => Island.LevelOf(step.QuestValue1) + 1, // LevelOf counts from 0
        Goal.BuildingsOfType => Player.Buildings.Count(building => Island.KindOf(building.BuildingId).BuildingType == step.QuestValue1),
        Goal.HeroLevel => Player.Heroes.Data.Select(hero => Player.Heroes.LevelOf(hero)).DefaultIfEmpty().Max(),
        Goal.HeroesOfLevel => Player.Heroes.Data.Count(hero => Player.Heroes.LevelOf(hero) >= step.QuestValue1),
        Goal.HeroStar => Player.Heroes.Data.Select(static hero => hero.Star).DefaultIfEmpty().Max(),
        Goal.HeroesOfStar => Player.Heroes.Data.Count(hero => hero.Star >= step.QuestValue1),
        Goal.PlayerLevel => (int)Player.Role.Level,
        Goal.HeroesOnGuard => Player.Heroes.Data.Count(hero => hero.BaseId > 0),
        Goal.HeroesOfQuality => Player.Heroes.Data.Count(hero => Tables.Get<HeroInfoList>()._List[hero.HeroId].Quality >= step.QuestValue1),
        Goal.Harvests => Player.Harvests,
        Goal.AchievementPoints => Player.Quests.AchievementPoint,
        Goal.Guild => Player.Guild.GuildId > 0 ? 1 : 0,
        Goal.HandbookExperience => Player.Heroes.HandhookExp,
        Goal.HeroesWithRune => Player.Heroes.Data.Count(hero => hero.RuneId > 0),
        Goal.Friends => Player.Friends.Friends.Count,
        _ => Player.GoalCounts.GetValueOrDefault(step.SubType),
    };

    /// <summary>Completes a quest step when the client reports it. Only for goals that the server doesn't count itself, such as opening a screen.</summary>
    private Refusal Complete(int id)
    {
        if (Find(id) is not { } quest || (Goal)StepOf(quest).SubType is not (Goal.LookAtResonance or Goal.LookAtRankings or Goal.LookAtGuild
            or Goal.LookAtWeeklyQuests or Goal.FollowLink or Goal.FollowForumLink or Goal.SendChatMessage))
        {
            return Refusal.Unspecified;
        }
        FinishStep(quest);
        return Refusal.None;
    }
}
