/*
 * Tests the loaded game tables for content that nobody could reach, finish or pay for, and
 * collects a message for each case found. Find creates one PlayCheck if the needed tables are
 * present; its constructor runs the checks, which add to _mistakes, and Find returns that list.
 * The constructor sets _stages and _highestLevel first because the checks read them, and
 * CheckStory must run before CheckOrder and CheckGuides, which read the _story that it fills.
 * Tables come from Get, and mistakes go through AddMistake, which adds file and place. The price
 * checks compare with RoomFor, which relies on AllowedCount and NeededFor.
 */
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;

namespace Vantor.ContentBuilder;

/// <summary>
/// Finds content that can't be played although all its references are valid. Examples are a stage that can't be attacked, or a price that no storage
/// can hold. Players would get stuck there, and tests can't play everything. Each method checks one rule.
/// </summary>
internal sealed class PlayCheck
{
    /// <summary>
    /// This number is compared with a building's type, with the Core field of a dungeon's plot and
    /// with a key of ConditionDic, so a change here affects all three.
    /// </summary>
    private const int _core = 1;
    private const int _mainQuest = 1;
    private const int _gold = 1;
    private const int _crystal = 3;
    /// <summary>
    /// Name of the member that holds the rows in most tables, used as the first step of a mistake's
    /// place. Where the rows are in another member, the checks pass its name instead.
    /// </summary>
    private const string _rows = "_List";

    /// <summary>
    /// A type that a check reads with Get must be listed here. Otherwise Find would start the
    /// checks without that table, and Get would throw instead of the checks being skipped.
    /// </summary>
    private static readonly Type[] _needed =
    [
        typeof(AccountInfoList), typeof(BossRuchInfoList), typeof(BuildingInfoList), typeof(DungeonInfoList), typeof(GuideTypeList),
        typeof(HeroExpInfoList), typeof(HeroInfoList), typeof(HomeLandDefenseInfoList), typeof(KingExpedtionInfo), typeof(QuestInfoList),
    ];

    /// <summary>
    /// The key is the class of the table. Get casts Table to that class, so each object must be an
    /// instance of its key.
    /// </summary>
    private readonly Dictionary<Type, (string File, object Table)> _tables;
    private readonly List<string> _mistakes = [];
    private readonly Dictionary<int, ExpStageInfo> _stages;
    private readonly List<int> _story = [];
    private readonly short _highestLevel;

    private PlayCheck(Dictionary<Type, (string File, object Table)> tables)
    {
        _tables = tables;
        // Merges the stages of all chapters by id. An id that occurs twice, even in different
        // chapters, throws here. The order of the chapters and their stages matters: CheckOrder
        // compares positions in it, and CheckStages takes the first entry as the start.
        _stages = Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.ExpStageInfoList).ToDictionary();
        // Throws if the table has no levels, because there is no maximum of nothing.
        _highestLevel = Get<AccountInfoList>()._List.Keys.Max();
        CheckStory();
        CheckSteps();
        CheckOrder();
        CheckGuides();
        CheckFeatures();
        CheckDungeons();
        CheckStages();
        CheckBosses();
        CheckDefence();
        CheckCosts();
        CheckTraining();
    }

    /// <summary>Finds the mistakes. Returns nothing if a table of the complete game is missing.</summary>
    public static List<string> Find(Dictionary<Type, (string File, object Table)> tables) =>
        Array.TrueForAll(_needed, tables.ContainsKey) ? new PlayCheck(tables)._mistakes : [];

    private T Get<T>() => (T)_tables[typeof(T)].Table;

    /// <param name="place">Path to the record: members and keys as text, indices as numbers.</param>
    private void AddMistake<T>(string mistake, params object[] place) =>
        _mistakes.Add(TableJson.Message(_tables[typeof(T)].File, place.Aggregate((TablePlace?)null, static (parent, step) => new TablePlace(parent, step))!, mistake));

    /// <summary>Checks that the main quests form a single chain.</summary>
    private void CheckStory()
    {
        var quests = Get<QuestInfoList>()._List;
        // Ids that some quest, main or not, names as its successor. A main quest that isn't among
        // them can start the story.
        var later = quests.Values.Select(static quest => quest.NextQuest).ToHashSet();
        var main = quests.Where(static quest => quest.Value.Type == _mainQuest).Select(static quest => quest.Key).ToList();
        // Starts at the first main quest without a predecessor and follows NextQuest. An id that
        // isn't in the table ends the chain, and the test of _story stops a circle from running
        // forever. If all main quests have a predecessor, Find returns 0, which begins a story
        // only if a quest has that id.
        for (var quest = main.Find(quest => !later.Contains(quest)); quests.ContainsKey(quest) && !_story.Contains(quest); quest = quests[quest].NextQuest)
        {
            _story.Add(quest);
        }
        // With the chains 1, 2 and 5, 6, the story is 1, 2, and both 5 and 6 are reported: a
        // second chain counts as unreachable from its first quest on.
        foreach (var quest in main.Except(_story))
        {
            AddMistake<QuestInfoList>("the story never comes to it", _rows, $"{quest}");
        }
    }

    private void CheckSteps()
    {
        foreach (var (id, quest) in Get<QuestInfoList>()._List)
        {
            // Stage 0 means that the quest waits for no stage, so only other numbers are looked
            // up.
            if (quest.PlayerLv > _highestLevel || (quest.Stage != 0 && !_stages.ContainsKey(quest.Stage)))
            {
                AddMistake<QuestInfoList>("it never begins", _rows, $"{id}");
            }
            for (var i = 0; i < quest.StepInfoList.Count; i++)
            {
                if (FindObstacle(quest.StepInfoList[i]) is { } obstacle)
                {
                    AddMistake<QuestInfoList>(obstacle, _rows, $"{id}", nameof(quest.StepInfoList), i);
                }
            }
        }
    }

    /// <summary>Checks that the main quests don't ask for less than earlier ones, which would stop the story until a later goal is reached.</summary>
    private void CheckOrder()
    {
        var stages = _stages.Keys.ToList();
        // The last value asked for, by goal and subject. The subject is the building's id for
        // goals about one building, and 0 for the others, so that a level 3 for one building isn't
        // compared with a level 5 for another.
        var reached = new Dictionary<(Goal, int), int>();
        foreach (var quest in _story)
        {
            foreach (var step in Get<QuestInfoList>()._List[quest].StepInfoList)
            {
                var goal = (Goal)step.SubType;
                // Stages are compared by their position in _stages, not by id, so ids needn't rise
                // along the story. Goals without an order get int.MaxValue, which is never less
                // than the value stored for them.
                var (subject, value) = goal switch
                {
                    Goal.ExpeditionStage => (0, stages.IndexOf(step.QuestValue1)),
                    Goal.PlayerLevel => (0, step.GetTargetValue()),
                    Goal.LevelOfBuilding or Goal.BuildingLevel => (step.QuestValue1, step.GetTargetValue()),
                    _ => (0, int.MaxValue),
                };
                // If one quest asks for player level 10 and the next for 8, the second is
                // reported. The first request for a goal is compared with 0.
                if (value < reached.GetValueOrDefault((goal, subject)))
                {
                    AddMistake<QuestInfoList>("a quest before it asks for more of the same", _rows, $"{quest}");
                }
                reached[(goal, subject)] = value;
            }
        }
    }

    private string? FindObstacle(QuestStepInfo step)
    {
        var goal = (Goal)step.SubType;
        // A number without a name in Goal turns into its digits, for which there is no field, so
        // it is caught here just like a goal marked with UnreadAttribute.
        if (typeof(Goal).GetField(goal.ToString()) is not { } known || known.IsDefined(typeof(UnreadAttribute), false))
        {
            return $"nobody counts {goal}";
        }
        var buildings = Get<BuildingInfoList>();
        var heroLimit = Get<AccountInfoList>()._List.Values.Max(static level => level.HeroLimit);
        var target = step.GetTargetValue();
        // Compares the target with the most that the tables offer. For BuildingsOfType,
        // int.MaxValue as level of the core includes all entries of the table, which gives the
        // final count of each kind; the kinds are then added up. Goals that aren't listed pass, so
        // a new goal with a limit needs its own case.
        var isPossible = goal switch
        {
            Goal.ExpeditionStage => _stages.ContainsKey(step.QuestValue1),
            Goal.PlayerLevel => target <= _highestLevel,
            Goal.HeroLevel => target <= heroLimit,
            Goal.HeroesOfLevel => step.QuestValue1 <= heroLimit,
            Goal.HeroStar or Goal.HeroesOfStar => Get<HeroInfoList>()._List.Values.Any(hero => hero.StartInfoList.Count >= step.QuestValue1),
            Goal.LevelOfBuilding or Goal.BuildingLevel => buildings._List.TryGetValue(step.QuestValue1, out var building) && building.BuildingLevelInfoList.Count >= target,
            Goal.BuildingsOfType => buildings._List.Values.Where(kind => kind.BuildingType == step.QuestValue1).Sum(kind => AllowedCount(kind.Id, int.MaxValue)) >= target,
            _ => true,
        };
        return isPossible ? null : "nobody can get so far";
    }

    /// <summary>
    /// Checks that guides are listed in the order of the quests that they wait for. A guide that has been shown marks all guides before it
    /// as seen, so they would never appear.
    /// </summary>
    private void CheckGuides()
    {
        const int questIsNew = 2;
        const int playerLevelReached = 6;
        const int guideIsOver = 8;
        const int questIsDone = 12;
        var table = Get<GuideTypeList>();
        var guides = table._List.SelectMany(static kind => kind.Value._List.Select((guide, index) => (Type: kind.Key, Index: index, Guide: guide))).ToList();
        foreach (var (type, index, guide) in guides)
        {
            // A guide without values gives 0 here, which is then looked up like any other value.
            var value = guide.ValueList.FirstOrDefault();
            var comes = type switch
            {
                questIsNew or questIsDone => Get<QuestInfoList>()._List.ContainsKey(value),
                playerLevelReached => value <= _highestLevel,
                guideIsOver => guides.Exists(other => other.Guide.GuideId == value),
                _ => true,
            };
            if (!comes)
            {
                AddMistake<GuideTypeList>("what it waits for never comes", _rows, $"{type}", nameof(GuideInfoList._List), index);
            }
        }
        // Highest position in _story for which a guide so far has waited. With guides for the
        // positions 3, 1 and 2, the second and the third are reported, because the maximum stays
        // 3.
        var reached = 0;
        for (var i = 0; i < table.GuideIdList.Count; i++)
        {
            // Guides that wait for something other than a quest give 0. If that isn't in _story,
            // the index is -1, which is neither reported nor changes the maximum.
            var quest = guides.Find(guide => guide.Guide.GuideId == table.GuideIdList[i] && guide.Type is questIsNew or questIsDone).Guide?.ValueList[0] ?? 0;
            var index = _story.IndexOf(quest);
            if (index >= 0 && index < reached)
            {
                AddMistake<GuideTypeList>("a guide before it waits for a later quest", nameof(table.GuideIdList), i);
            }
            reached = Math.Max(reached, index);
        }
    }

    private void CheckFeatures()
    {
        foreach (var (id, feature) in Get<AccountInfoList>().FunctionInfoList)
        {
            // Only a positive OpenDungeon is looked up as a stage; 0 and negative numbers aren't
            // checked.
            if (feature.Level > _highestLevel || (feature.OpenDungeon > 0 && !_stages.ContainsKey(feature.OpenDungeon)))
            {
                AddMistake<AccountInfoList>("it never opens; to keep it closed, OpenDungeon is -1", nameof(AccountInfoList.FunctionInfoList), $"{id}");
            }
        }
    }

    /// <summary>Checks that each dungeon has a core to destroy, and defenders.</summary>
    private void CheckDungeons()
    {
        foreach (var (id, dungeon) in Get<DungeonInfoList>()._List)
        {
            if (!dungeon.DungeonBuildingInfoList.Exists(static plot => plot.Core == _core))
            {
                AddMistake<DungeonInfoList>("it has no heart", _rows, $"{id}");
            }
            // A plot other than the core counts as defence even without characters, and so do
            // characters at the core. A dungeon without plots gets both messages, since TrueForAll
            // is true for an empty list.
            if (dungeon.DungeonBuildingInfoList.TrueForAll(static plot => plot.Core == _core && plot.characters.Count == 0))
            {
                AddMistake<DungeonInfoList>("nobody defends it", _rows, $"{id}");
            }
        }
    }

    private void CheckStages()
    {
        // A stage counts as reachable if it is the first of all or if some stage names it as the
        // next.
        var reached = _stages.Keys.Take(1).Concat(_stages.Values.Select(static stage => stage.NextStage)).ToHashSet();
        // Stages of the chapters handled so far. The 0 lets a chapter open without a stage. A
        // chapter is tested before its own stages are added, so one that waits for its own or a
        // later stage is reported.
        var before = new HashSet<int> { 0 };
        foreach (var (number, chapter) in Get<KingExpedtionInfo>()._List)
        {
            if (chapter.UnlockLv1 > _highestLevel || !before.Contains(chapter.UnlockStage))
            {
                AddMistake<KingExpedtionInfo>("it never opens", _rows, $"{number}");
            }
            foreach (var (id, stage) in chapter.ExpStageInfoList)
            {
                before.Add(id);
                if (stage is { Direction1: 0, Direction2: 0, Direction3: 0, Direction4: 0 })
                {
                    AddMistake<KingExpedtionInfo>("it can be attacked from no side", _rows, $"{number}", nameof(chapter.ExpStageInfoList), $"{id}");
                }
                if (!reached.Contains(id) || stage.Lv > _highestLevel)
                {
                    AddMistake<KingExpedtionInfo>("nobody comes so far", _rows, $"{number}", nameof(chapter.ExpStageInfoList), $"{id}");
                }
            }
        }
    }

    private void CheckBosses()
    {
        // Unlike for quests and chapters, 0 has no special meaning here: it is reported too unless
        // a stage has that id.
        foreach (var (id, boss) in Get<BossRuchInfoList>()._List.Where(boss => !_stages.ContainsKey(boss.Value.UnlockStage)))
        {
            AddMistake<BossRuchInfoList>($"there is no stage {boss.UnlockStage} to open it", _rows, $"{id}");
        }
    }

    private void CheckDefence()
    {
        var dungeons = Get<DungeonInfoList>()._List;
        foreach (var (number, stage) in Get<HomeLandDefenseInfoList>()._HomeLandDefenseInfoList)
        {
            foreach (var (id, round) in stage._TowerRoundInfoList)
            {
                var attackers = round.DungeonId.Split(';').Select(static attacker => attacker.Split(','));
                // "2,101;5,102" passes if both dungeons exist. An empty text or a semicolon at the
                // end leaves a part without a comma, which fails.
                if (!attackers.All(attacker => attacker is [['2' or '3' or '4' or '5'], var dungeon] && int.TryParse(dungeon, out var row) && dungeons.ContainsKey(row)))
                {
                    AddMistake<HomeLandDefenseInfoList>("it wants \"side,dungeon;side,dungeon\", with sides from 2 to 5", nameof(HomeLandDefenseInfoList._HomeLandDefenseInfoList), $"{number}", nameof(stage._TowerRoundInfoList), $"{id}", nameof(round.DungeonId));
                }
            }
        }
    }

    /// <summary>Checks that the storages can hold the price of each building level when it can first be bought.</summary>
    private void CheckCosts()
    {
        var table = Get<BuildingInfoList>();
        // Buildings that are neither marked with WhetherBuild 1 nor of the core's type are left
        // out.
        foreach (var (id, building) in table._List.Where(static building => building.Value.WhetherBuild == 1 || building.Value.BuildingType == _core))
        {
            var levels = building.BuildingLevelInfoList;
            for (var level = 1; level < levels.Count; level++)
            {
                // Levels count from 0 here. The core pays for its level 3 while it still has level
                // 2, which the message calls 3. Other buildings can be bought once the core meets
                // the conditions of this level and all lower ones, and allows at least one such
                // building.
                var core = building.BuildingType == _core ? level - 1 : Math.Max(NeededFor(id, level), FirstCoreWith(id));
                if (levels[level].UpConsume_GOLD > RoomFor(_gold, core) || levels[level].UpConsume_MAGIC > RoomFor(_crystal, core))
                {
                    AddMistake<BuildingInfoList>($"with a heart of level {core + 1} no storage holds its price", _rows, $"{id}", nameof(building.BuildingLevelInfoList), level);
                }
            }
        }
    }

    /// <summary>Checks that the storages can hold the price of each hero level when the player's level first allows it.</summary>
    private void CheckTraining()
    {
        const int qualityFactor = 10_000;
        // Must be sorted by player level, because the search below takes the first player whose
        // HeroLimit is high enough, and that has to be the earliest.
        var players = Get<AccountInfoList>()._List.OrderBy(static player => player.Key).Select(static player => player.Value).ToList();
        foreach (var (key, level) in Get<HeroExpInfoList>()._List)
        {
            // The remainder is the hero's level: key 30025 gives 25. BuildLimit counts from 1 but
            // RoomFor from 0, hence the subtraction. A level that no player's limit allows isn't
            // reported.
            if (players.Find(player => player.HeroLimit >= key % qualityFactor) is { } player && level.ResItemNum > RoomFor(_crystal, player.BuildLimit - 1))
            {
                AddMistake<HeroExpInfoList>($"with a heart of level {player.BuildLimit} no storage holds its price", _rows, $"{key}");
            }
        }
    }

    /// <summary>Returns the level of the core, counted from 0, that a level of a building requires.</summary>
    private int NeededFor(int building, int level) => Enumerable.Range(0, level + 1)
        .Max(lower => Get<BuildingInfoList>().UpConditionDic.GetValueOrDefault((building * 10_000) + lower)?.ConditionDic.GetValueOrDefault(_core) ?? 0);

    /// <summary>
    /// Tries the core's levels in rising order, since the table's own order isn't relied on.
    /// Returns 0 if no level allows the building.
    /// </summary>
    private int FirstCoreWith(int building) => Get<BuildingInfoList>().CoreCrystalInfluence.Keys.Order().FirstOrDefault(core => AllowedCount(building, core) > 0);

    /// <summary>Returns how many buildings of a kind a level of the core allows. The table only lists what a level changes.</summary>
    private int AllowedCount(int building, int core) => Get<BuildingInfoList>().CoreCrystalInfluence
        .Where(allowed => allowed.Key <= core).OrderBy(static allowed => allowed.Key)
        .SelectMany(static allowed => allowed.Value._List).LastOrDefault(allowed => allowed.BuildingId == building)?.Num ?? 0;

    /// <summary>
    /// Returns how much of a resource fits at a level of the core, counted from 0: the core's own
    /// room plus that of all storages allowed by then, each at the highest level that this core
    /// permits. With 1000 in the core and two storages of 5000, that is 11000.
    /// </summary>
    private long RoomFor(int resource, int core)
    {
        var table = Get<BuildingInfoList>();
        var own = table.CoreCrystalInfoList.GetValueOrDefault(core);
        var storages = table._List.Values.Where(kind => kind is { SubType: 3, Protype: < 0 } && kind.InType == resource);
        // The position in BuildingLevelInfoList is the level that NeededFor expects, so the list
        // must stay in order of levels. The cast comes before the multiplication so that the
        // product can't overflow an int.
        return ((resource == _gold ? own?.GoldNum : own?.CrystalNum) ?? 0)
            + storages.Sum(storage => (long)AllowedCount(storage.Id, core) * storage.BuildingLevelInfoList.Where((_, level) => NeededFor(storage.Id, level) <= core).Max(static level => level.InNum));
    }
}
