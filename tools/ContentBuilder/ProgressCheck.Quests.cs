using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;
using Vantor.Sys.Building;

namespace Vantor.ContentBuilder;

/// <content>The part of the check for quests.</content>
internal sealed partial class ProgressCheck
{
    private const int _mainQuest = 1;

    /// <summary>The quest that the game shows in place of one that is missing in the table. It never begins.</summary>
    private const int _replacementQuest = 605104;

    /// <summary>The main quests in their order.</summary>
    private readonly List<int> _mainQuests = [];

    /// <summary>Checks that the main quests form a single chain.</summary>
    private void CheckMainQuests()
    {
        var quests = Get<QuestInfoList>()._List;
        var followers = quests.Values.Select(static quest => quest.NextQuest).ToHashSet();
        var main = quests.Where(static quest => quest.Value.Type == _mainQuest).Select(static quest => quest.Key).ToList();
        for (var quest = main.Find(quest => !followers.Contains(quest)); quests.ContainsKey(quest) && !_mainQuests.Contains(quest); quest = quests[quest].NextQuest)
        {
            _mainQuests.Add(quest);
        }
        foreach (var quest in main.Except(_mainQuests))
        {
            AddMistake<QuestInfoList>($"main quest {quest} never begins: it isn't in the chain of `NextQuest` that starts with the first main quest", _rows, $"{quest}");
        }
    }

    /// <summary>Checks that all quests besides the main ones begin, and that players see them.</summary>
    private void CheckOtherQuests()
    {
        const int stageGift = 2;
        const int achievement = 6;
        const int firstWeek = 8;
        int[] begunEachDayOrWeek = [3, 4, 5, 9, 10];
        var stageGifts = Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.QuestList).ToHashSet();
        var achievements = Get<AchievementInfoList>()._List.SelectMany(static kind => kind.AchievementQuestInfoList).Select(static quest => quest.AchievementId).ToHashSet();
        var ofFirstWeek = Get<ActivityInfo>().SevenActivityInfoList.Values.SelectMany(static week => week.DayQuestList).SelectMany(static day => day.QuestIdList).ToHashSet();
        foreach (var (id, quest) in Get<QuestInfoList>()._List.Where(static quest => quest.Key != _replacementQuest && quest.Value.Type != _mainQuest))
        {
            var problem = quest.Type switch
            {
                stageGift when !stageGifts.Contains(id) => $"quest {id} never begins: add it to the `QuestList` of a chapter in ExpStage.json",
                stageGift when quest.StepInfoList is not [{ SubType: (int)Goal.ExpeditionStage }] => $"quest {id} has type {stageGift}, so it must have one step, which asks for a stage (`SubType` {(int)Goal.ExpeditionStage})",
                achievement when !achievements.Contains(id) => $"players never see quest {id}: add it to Achievement.json",
                firstWeek when !ofFirstWeek.Contains(id) => $"quest {id} never begins: add it to a `QuestIdList` in Activity.json",
                stageGift or achievement or firstWeek => null,
                _ => begunEachDayOrWeek.Contains(quest.Type) ? null : $"quest {id} never begins: there is no type {quest.Type}",
            };
            if (problem != null)
            {
                AddMistake<QuestInfoList>(problem, _rows, $"{id}");
            }
        }
    }

    /// <summary>Checks that each quest can begin, and that players can reach its goals.</summary>
    private void CheckQuestGoals()
    {
        foreach (var (id, quest) in Get<QuestInfoList>()._List)
        {
            if (quest.PlayerLv > _highestLevel)
            {
                AddMistake<QuestInfoList>($"quest {id} never begins: there is no player level {quest.PlayerLv}", _rows, $"{id}");
            }
            if (quest.Stage != 0 && !_stages.ContainsKey(quest.Stage))
            {
                AddMistake<QuestInfoList>($"quest {id} never begins: there is no stage {quest.Stage}", _rows, $"{id}");
            }
            for (var i = 0; i < quest.StepInfoList.Count; i++)
            {
                if (FindProblem(quest.StepInfoList[i]) is { } problem)
                {
                    AddMistake<QuestInfoList>(problem, _rows, $"{id}", nameof(quest.StepInfoList), i);
                }
            }
        }
    }

    /// <summary>Checks that no main quest asks for less than an earlier one: it would be complete as soon as it begins.</summary>
    private void CheckQuestOrder()
    {
        var stages = _stages.Keys.ToList();
        var reached = new Dictionary<(Goal, int), int>();
        foreach (var quest in _mainQuests)
        {
            foreach (var step in Get<QuestInfoList>()._List[quest].StepInfoList)
            {
                var goal = (Goal)step.SubType;
                var (subject, value) = goal switch
                {
                    Goal.ExpeditionStage => (0, stages.IndexOf(step.QuestValue1)),
                    Goal.PlayerLevel => (0, step.GetTargetValue()),
                    Goal.LevelOfBuilding or Goal.BuildingLevel => (step.QuestValue1, step.GetTargetValue()),
                    _ => (0, int.MaxValue), // never less than before, so other goals aren't checked
                };
                if (value < reached.GetValueOrDefault((goal, subject)))
                {
                    AddMistake<QuestInfoList>($"quest {quest} asks for less than an earlier main quest (goal {goal})", _rows, $"{quest}");
                }
                reached[(goal, subject)] = value;
            }
        }
    }

    private string? FindProblem(QuestStepInfo step)
    {
        var goal = (Goal)step.SubType;
        if (typeof(Goal).GetField(goal.ToString()) is not { } known || known.IsDefined(typeof(UnreadAttribute), false))
        {
            return $"the game doesn't count the goal {goal}";
        }
        var buildings = Get<BuildingInfoList>();
        var heroLimit = Get<AccountInfoList>()._List.Values.Max(static level => level.HeroLimit);
        var target = step.GetTargetValue();
        var isPossible = goal switch
        {
            Goal.ExpeditionStage => _stages.ContainsKey(step.QuestValue1),
            Goal.PlayerLevel => target <= _highestLevel,
            Goal.HeroLevel => target <= heroLimit,
            Goal.HeroesOfLevel => step.QuestValue1 <= heroLimit,
            Goal.HeroStar or Goal.HeroesOfStar => Get<HeroInfoList>()._List.Values.Any(hero => hero.StartInfoList.Count >= step.QuestValue1),
            Goal.LevelOfBuilding or Goal.BuildingLevel => buildings._List.TryGetValue(step.QuestValue1, out var building) && building.BuildingLevelInfoList.Count >= target,
            Goal.BuildingsOfType => buildings._List.Values.Where(kind => kind.BuildingType == step.QuestValue1).Sum(kind => AllowedCount(kind.Id, int.MaxValue)) >= target,
            Goal.BuildingsRaised => buildings._List.Values.Where(static kind => kind.Id == _coreId || kind.WhetherBuild == 1).Sum(CountUpgrades) >= target,
            _ => true,
        };
        return isPossible ? null : $"no player can reach the goal {goal} with these values";
    }

    /// <summary>Returns how often players can upgrade buildings of a kind. Cards upgrade all of them at once, builders only one at a time.</summary>
    private int CountUpgrades(BuildingBaseInfo kind)
    {
        if (Construction.FollowsCore(kind))
        {
            return 0;
        }
        var byCards = kind.BuildingLevelInfoList.Skip(1).Count(Construction.NeedsCards);
        return byCards + ((kind.BuildingLevelInfoList.Count - 1 - byCards) * AllowedCount(kind.Id, int.MaxValue));
    }
}
