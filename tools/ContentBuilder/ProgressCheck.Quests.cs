using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;
using Vantor.Sys.Building;

namespace Vantor.ContentBuilder;

/// <content>
/// The part of the check for quests. A quest never begins if nothing leads to it, and never ends if players can't reach the goals of its steps. The table
/// says what kind of quest it is (<c>Type</c>), and what each step asks for (<c>SubType</c>, which is a <see cref="Goal"/>).
/// </content>
internal sealed partial class ProgressCheck
{
    // Types of quests.
    private const int _mainQuestType = 1;
    private const int _sideQuest = 2;
    private const int _achievement = 6;
    private const int _firstWeek = 8;

    /// <summary>The quest that the game shows in place of one that is missing in the table. It never begins.</summary>
    private const int _replacementQuest = 605104;

    /// <summary>Types of quests that begin by themselves, each day or each week.</summary>
    private static readonly int[] _regularQuests = [3, 4, 5, 9, 10];

    /// <summary>The main quests in their order.</summary>
    private readonly List<int> _mainQuests = [];

    /// <summary>Finds the order of the main quests, and checks that they form a single chain.</summary>
    private void CheckMainQuests()
    {
        var quests = Get<QuestInfoList>()._List;
        var nextQuests = quests.Values.Select(static quest => quest.NextQuest).ToHashSet();
        var main = quests.Where(static quest => quest.Value.Type == _mainQuestType).Select(static quest => quest.Key).ToList();
        var next = main.Find(quest => !nextQuests.Contains(quest)); // the first quest, or 0 if there is none
        while (quests.TryGetValue(next, out var quest) && !_mainQuests.Contains(next))
        {
            _mainQuests.Add(next);
            next = quest.NextQuest;
        }
        foreach (var quest in main.Except(_mainQuests))
        {
            AddQuestMistake(quest, $"main quest {quest} never begins: it isn't in the chain of `NextQuest` that starts with the first main quest");
        }
    }

    /// <summary>Checks that all quests besides the main ones begin, and that players see them.</summary>
    private void CheckOtherQuests()
    {
        var sideQuests = Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.QuestList).ToHashSet();
        var achievements = Get<AchievementInfoList>()._List.SelectMany(static kind => kind.AchievementQuestInfoList).Select(static quest => quest.AchievementId).ToHashSet();
        var firstWeekQuests = Get<ActivityInfo>().SevenActivityInfoList.Values.SelectMany(static week => week.DayQuestList).SelectMany(static day => day.QuestIdList).ToHashSet();
        foreach (var (id, quest) in Get<QuestInfoList>()._List.Where(static quest => quest.Key != _replacementQuest && quest.Value.Type != _mainQuestType))
        {
            if (FindMistake(id, quest) is { } mistake)
            {
                AddQuestMistake(id, mistake);
            }
        }

        string? FindMistake(int id, QuestInfo quest)
        {
            switch (quest.Type)
            {
                case _sideQuest when !sideQuests.Contains(id):
                    return $"quest {id} never begins: add it to the `QuestList` of a chapter in ExpStage.json";
                case _sideQuest when quest.StepInfoList is not [{ SubType: (int)Goal.ExpeditionStage }]:
                    return $"quest {id} has type {_sideQuest}, so it must have one step, which asks for a stage (`SubType` {(int)Goal.ExpeditionStage})";
                case _achievement when !achievements.Contains(id):
                    return $"players never see quest {id}: add it to Achievement.json";
                case _firstWeek when !firstWeekQuests.Contains(id):
                    return $"quest {id} never begins: add it to a `QuestIdList` in Activity.json";
                case _sideQuest or _achievement or _firstWeek:
                    return null;
                default:
                    return _regularQuests.Contains(quest.Type) ? null : $"quest {id} never begins: there is no type {quest.Type}";
            }
        }
    }

    /// <summary>Checks that players can fulfil the conditions of each quest, and reach its goals.</summary>
    private void CheckQuestGoals()
    {
        foreach (var (id, quest) in Get<QuestInfoList>()._List)
        {
            if (quest.PlayerLv > _highestPlayerLevel)
            {
                AddQuestMistake(id, $"quest {id} never begins: there is no player level {quest.PlayerLv}");
            }
            if (quest.Stage != 0 && !_stages.ContainsKey(quest.Stage))
            {
                AddQuestMistake(id, $"quest {id} never begins: there is no stage {quest.Stage}");
            }
            foreach (var (index, step) in quest.StepInfoList.Index())
            {
                var goal = (Goal)step.SubType;
                if (!IsCounted(goal))
                {
                    AddQuestMistake(id, $"the game doesn't count the goal {goal}", nameof(quest.StepInfoList), index);
                }
                else if (!IsPossible(goal, step))
                {
                    AddQuestMistake(id, $"no player can reach the goal {goal} with these values", nameof(quest.StepInfoList), index);
                }
            }
        }
    }

    /// <summary>Checks that no main quest asks for less than an earlier one: it would be complete as soon as it begins.</summary>
    private void CheckQuestOrder()
    {
        var stages = _stages.Keys.ToList(); // in the order in which players reach them
        var earlierTargets = new Dictionary<(Goal, int Building), int>();
        foreach (var quest in _mainQuests)
        {
            foreach (var step in Get<QuestInfoList>()._List[quest].StepInfoList)
            {
                var goal = (Goal)step.SubType;
                var building = goal is Goal.BuildingLevelShownOnIsland or Goal.BuildingLevel ? step.QuestValue1 : 0; // the kind of building
                var target = goal switch
                {
                    Goal.ExpeditionStage => stages.IndexOf(step.QuestValue1), // how far the stage is from the first one
                    Goal.PlayerLevel or Goal.BuildingLevelShownOnIsland or Goal.BuildingLevel => step.GetTargetValue(),
                    _ => int.MaxValue, // never less than before, so other goals aren't checked
                };
                if (target < earlierTargets.GetValueOrDefault((goal, building)))
                {
                    AddQuestMistake(quest, $"quest {quest} asks for less than an earlier main quest (goal {goal})");
                }
                earlierTargets[(goal, building)] = target;
            }
        }
    }

    /// <summary>Whether the game notices when players do something for this goal.</summary>
    private static bool IsCounted(Goal goal) => typeof(Goal).GetField(goal.ToString()) is { } known && !known.IsDefined(typeof(UnreadAttribute), false);

    /// <summary>Whether players can reach the goal of a step at all. Only goals with a known limit are checked.</summary>
    private bool IsPossible(Goal goal, QuestStepInfo step)
    {
        var buildings = Get<BuildingInfoList>()._List;
        var highestHeroLevel = Get<AccountInfoList>()._List.Values.Max(static level => level.HeroLimit);
        var target = step.GetTargetValue();
        return goal switch
        {
            Goal.ExpeditionStage => _stages.ContainsKey(step.QuestValue1),
            Goal.PlayerLevel => target <= _highestPlayerLevel,
            Goal.HeroLevel => target <= highestHeroLevel,
            Goal.HeroesOfLevel => step.QuestValue1 <= highestHeroLevel,
            Goal.HeroStar or Goal.HeroesOfStar => Get<HeroInfoList>()._List.Values.Any(hero => hero.StartInfoList.Count >= step.QuestValue1),
            Goal.BuildingLevelShownOnIsland or Goal.BuildingLevel => buildings.TryGetValue(step.QuestValue1, out var building) && building.BuildingLevelInfoList.Count >= target,
            Goal.BuildingsOfType => buildings.Values.Where(kind => kind.BuildingType == step.QuestValue1).Sum(HighestCount) >= target,
            Goal.BuildingUpgrades => buildings.Values.Where(IsOnIslands).Sum(CountUpgrades) >= target,
            _ => true,
        };
    }

    /// <summary>Whether players can have buildings of this kind.</summary>
    private static bool IsOnIslands(BuildingBaseInfo kind) => kind.Id == _coreId || kind.WhetherBuild == 1;

    /// <summary>Returns how many buildings of a kind players can have when their core has its highest level.</summary>
    private int HighestCount(BuildingBaseInfo kind) => AllowedCount(kind.Id, coreLevel: int.MaxValue);

    /// <summary>Returns how often players can upgrade buildings of a kind. Cards upgrade all of them at once, builders only one at a time.</summary>
    private int CountUpgrades(BuildingBaseInfo kind)
    {
        if (Construction.FollowsCore(kind))
        {
            return 0;
        }
        var upgrades = kind.BuildingLevelInfoList.Skip(1).ToList(); // buildings begin with the first level
        var byCards = upgrades.Count(Construction.NeedsCards);
        var byBuilders = upgrades.Count - byCards;
        return byCards + (byBuilders * HighestCount(kind));
    }

    /// <param name="path">Path from the quest's row to the mistake; empty for the row itself.</param>
    private void AddQuestMistake(int quest, string mistake, params object[] path) => AddMistake<QuestInfoList>(mistake, [_rows, $"{quest}", .. path]);
}
