using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;
using Vantor.Sys.Building;

namespace Vantor.ContentBuilder;

/// <summary>Finds mistakes that would keep players from going on, such as a stage that can't be attacked.</summary>
internal sealed partial class ProgressCheck
{
    // The core's id and type in the building table.
    private const int _coreId = 1;
    private const int _coreType = 1;

    /// <summary>The value of <c>Core</c> that marks the core of a dungeon.</summary>
    private const int _coreMark = 1;

    // Types of resources.
    private const int _gold = 1;
    private const int _crystal = 3;

    /// <summary>Name of the member with the rows, in most tables.</summary>
    private const string _rows = "_List";

    private static readonly Type[] _requiredTables =
    [
        typeof(AccountInfoList), typeof(AchievementInfoList), typeof(ActivityInfo), typeof(BossRuchInfoList), typeof(BuildingInfoList), typeof(DungeonInfoList), typeof(GuideTypeList),
        typeof(HeroExpInfoList), typeof(HeroInfoList), typeof(HomeLandDefenseInfoList), typeof(KingExpedtionInfo), typeof(MapAreaInfoList), typeof(QuestInfoList),
    ];

    private readonly Dictionary<Type, (string File, object Table)> _tables;
    private readonly List<string> _mistakes = [];
    private readonly Dictionary<int, ExpStageInfo> _stages;
    private readonly short _highestPlayerLevel;

    private ProgressCheck(Dictionary<Type, (string File, object Table)> tables)
    {
        _tables = tables;
        _stages = Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.ExpStageInfoList).ToDictionary();
        if (Get<AccountInfoList>()._List.Count == 0)
        {
            AddMistake<AccountInfoList>("there are no player levels", _rows);
            return;
        }
        _highestPlayerLevel = Get<AccountInfoList>()._List.Keys.Max();
        CheckMainQuests();
        CheckOtherQuests();
        CheckQuestGoals();
        CheckQuestOrder();
        CheckGuides();
        CheckFeatures();
        CheckDungeons();
        CheckStages();
        CheckBosses();
        CheckDefence();
        CheckBuildingCosts();
        CheckHeroCosts();
        CheckRegions();
    }

    /// <summary>Finds the mistakes. Returns nothing if a table of the complete game is missing.</summary>
    public static List<string> Find(Dictionary<Type, (string File, object Table)> tables) =>
        Array.TrueForAll(_requiredTables, tables.ContainsKey) ? new ProgressCheck(tables)._mistakes : [];

    private T Get<T>() => (T)_tables[typeof(T)].Table;

    /// <param name="path">Path to the mistake in the table: members and keys as text, indices as numbers.</param>
    private void AddMistake<T>(string mistake, params object[] path) =>
        _mistakes.Add(TableJson.DescribeMistake(_tables[typeof(T)].File, path.Aggregate((TablePlace?)null, static (parent, step) => new TablePlace(parent, step))!, mistake));

    /// <summary>
    /// Checks the guides, which are parts of the tutorial. The guides must be listed in the order of their quests: when a guide is shown, all guides
    /// before it count as seen.
    /// </summary>
    private void CheckGuides()
    {
        // Types of guides, by the condition that starts them.
        const int questIsNew = 2;
        const int playerLevelReached = 6;
        const int guideIsOver = 8;
        const int questIsDone = 12;
        var table = Get<GuideTypeList>();
        var guides = table._List.SelectMany(static kind => kind.Value._List.Select((guide, index) => (Type: kind.Key, Index: index, Guide: guide))).ToList();
        foreach (var (type, index, guide) in guides)
        {
            var value = guide.ValueList.FirstOrDefault();
            var exists = type switch
            {
                questIsNew or questIsDone => Get<QuestInfoList>()._List.ContainsKey(value),
                playerLevelReached => value <= _highestPlayerLevel,
                guideIsOver => guides.Exists(other => other.Guide.GuideId == value),
                _ => true,
            };
            if (!exists)
            {
                var condition = type switch
                {
                    playerLevelReached => "player level",
                    guideIsOver => "guide",
                    _ => "quest",
                };
                AddMistake<GuideTypeList>($"guide {guide.GuideId} never appears: there is no {condition} {value}", _rows, $"{type}", nameof(GuideInfoList._List), index);
            }
        }
        var latestQuestIndex = 0; // the highest questIndex so far
        for (var i = 0; i < table.GuideIdList.Count; i++)
        {
            var quest = guides.Find(guide => guide.Guide.GuideId == table.GuideIdList[i] && guide.Type is questIsNew or questIsDone).Guide?.ValueList[0] ?? 0;
            var questIndex = _mainQuests.IndexOf(quest);
            if (questIndex >= 0 && questIndex < latestQuestIndex)
            {
                AddMistake<GuideTypeList>($"guide {table.GuideIdList[i]} never appears: a guide before it in this list waits for a later quest", nameof(table.GuideIdList), i);
            }
            latestQuestIndex = Math.Max(latestQuestIndex, questIndex);
        }
    }

    /// <summary>Checks that each feature opens at some time, or is closed on purpose.</summary>
    private void CheckFeatures()
    {
        foreach (var (id, feature) in Get<AccountInfoList>().FunctionInfoList)
        {
            if (feature.Level > _highestPlayerLevel || (feature.OpenDungeon > 0 && !_stages.ContainsKey(feature.OpenDungeon)))
            {
                var missing = feature.Level > _highestPlayerLevel ? $"player level {feature.Level}" : $"stage {feature.OpenDungeon}";
                AddMistake<AccountInfoList>($"feature {id} never opens: there is no {missing}. To keep it closed, set `OpenDungeon` to -1", nameof(AccountInfoList.FunctionInfoList), $"{id}");
            }
        }
    }

    /// <summary>Checks that each dungeon has a core to destroy, and defenders.</summary>
    private void CheckDungeons()
    {
        foreach (var (id, dungeon) in Get<DungeonInfoList>()._List)
        {
            if (!dungeon.DungeonBuildingInfoList.Exists(static building => building.Core == _coreMark))
            {
                AddMistake<DungeonInfoList>($"dungeon {id} has no core: no building has `Core` 1", _rows, $"{id}");
            }
            if (dungeon.DungeonBuildingInfoList.TrueForAll(static building => building.Core == _coreMark && building.characters.Count == 0))
            {
                AddMistake<DungeonInfoList>($"dungeon {id} has no defenders: neither heroes, nor buildings besides the core", _rows, $"{id}");
            }
        }
    }

    /// <summary>Checks that players can reach and attack each stage of the expedition.</summary>
    private void CheckStages()
    {
        var reached = _stages.Keys.Take(1).Concat(_stages.Values.Select(static stage => stage.NextStage)).ToHashSet();
        var earlierStages = new HashSet<int> { 0 };
        foreach (var (number, chapter) in Get<KingExpedtionInfo>()._List)
        {
            if (chapter.UnlockLv1 > _highestPlayerLevel || !earlierStages.Contains(chapter.UnlockStage))
            {
                var missing = chapter.UnlockLv1 > _highestPlayerLevel ? $"player level {chapter.UnlockLv1}" : $"stage {chapter.UnlockStage} in an earlier chapter";
                AddMistake<KingExpedtionInfo>($"chapter {number} never opens: there is no {missing}", _rows, $"{number}");
            }
            foreach (var (id, stage) in chapter.ExpStageInfoList)
            {
                earlierStages.Add(id);
                if (stage is { Direction1: 0, Direction2: 0, Direction3: 0, Direction4: 0 })
                {
                    AddMistake<KingExpedtionInfo>($"stage {id} can't be attacked: set a side, `Direction1` to `Direction4`", _rows, $"{number}", nameof(chapter.ExpStageInfoList), $"{id}");
                }
                if (!reached.Contains(id) || stage.Lv > _highestPlayerLevel)
                {
                    var reason = reached.Contains(id) ? $"there is no player level {stage.Lv}" : "it isn't the `NextStage` of any stage";
                    AddMistake<KingExpedtionInfo>($"players can't reach stage {id}: {reason}", _rows, $"{number}", nameof(chapter.ExpStageInfoList), $"{id}");
                }
            }
        }
    }

    private void CheckBosses()
    {
        foreach (var (id, boss) in Get<BossRuchInfoList>()._List.Where(boss => !_stages.ContainsKey(boss.Value.UnlockStage)))
        {
            AddMistake<BossRuchInfoList>($"boss {id} never opens: there is no stage {boss.UnlockStage}", _rows, $"{id}");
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
                if (!attackers.All(attacker => attacker is [['2' or '3' or '4' or '5'], var dungeon] && int.TryParse(dungeon, out var row) && dungeons.ContainsKey(row)))
                {
                    AddMistake<HomeLandDefenseInfoList>("the attackers must have the form \"side,dungeon;side,dungeon\", with sides from 2 to 5 and existing dungeons", nameof(HomeLandDefenseInfoList._HomeLandDefenseInfoList), $"{number}", nameof(stage._TowerRoundInfoList), $"{id}", nameof(round.DungeonId));
                }
            }
        }
    }

    /// <summary>Checks that the storages can hold the price of each building level when it can first be bought. All levels are counted from 0 here.</summary>
    private void CheckBuildingCosts()
    {
        var table = Get<BuildingInfoList>();
        foreach (var (id, building) in table._List.Where(static building => building.Value.WhetherBuild == 1 || building.Value.BuildingType == _coreType))
        {
            var levels = building.BuildingLevelInfoList;
            for (var level = 1; level < levels.Count; level++)
            {
                var coreLevel = building.BuildingType == _coreType ? level - 1 : Math.Max(GetRequiredCoreLevel(id, level), FirstCoreLevelWith(id));
                if (levels[level].UpConsume_GOLD > CapacityFor(_gold, coreLevel) || levels[level].UpConsume_MAGIC > CapacityFor(_crystal, coreLevel))
                {
                    var remedy = building.BuildingType == _coreType ? "lower the price" : "lower the price, or ask for a higher core in `UpConditionDic`";
                    AddMistake<BuildingInfoList>($"level {level + 1} of building {id} costs more than the storages can hold while the core has level {coreLevel + 1}: {remedy}", _rows, $"{id}", nameof(building.BuildingLevelInfoList), level);
                }
            }
        }
    }

    /// <summary>Checks that the storages can hold the price of each hero level when the player's level first allows it.</summary>
    private void CheckHeroCosts()
    {
        const int qualityFactor = 10_000; // the keys are the quality times this number, plus the hero's level
        var playerLevels = Get<AccountInfoList>()._List.OrderBy(static playerLevel => playerLevel.Key).Select(static playerLevel => playerLevel.Value).ToList();
        foreach (var (key, heroLevel) in Get<HeroExpInfoList>()._List)
        {
            if (playerLevels.Find(playerLevel => playerLevel.HeroLimit >= key % qualityFactor) is { } playerLevel && heroLevel.ResItemNum > CapacityFor(_crystal, playerLevel.BuildLimit - 1))
            {
                AddMistake<HeroExpInfoList>($"hero level {key % qualityFactor} costs more than the storages can hold while the core has level {playerLevel.BuildLimit}", _rows, $"{key}");
            }
        }
    }

    /// <summary>Checks that the table of regions says which of them players' islands can't enter.</summary>
    private void CheckRegions()
    {
        foreach (var use in MapSource.BlockedUses.Where(use => !Get<MapAreaInfoList>()._List.ContainsKey(use)))
        {
            AddMistake<MapAreaInfoList>($"row {use} is missing. It lists regions that players' islands can't enter", _rows);
        }
    }

    /// <summary>Returns the level that the core must have before a building can get this level. Both are counted from 0.</summary>
    private int GetRequiredCoreLevel(int building, int level) => Enumerable.Range(0, level + 1)
        .Max(lower => Construction.ConditionOf(Get<BuildingInfoList>().UpConditionDic, building, lower)?.ConditionDic.GetValueOrDefault(_coreId) ?? 0);

    /// <summary>Returns the first level of the core, counted from 0, that allows a building of this kind; 0 if none does.</summary>
    private int FirstCoreLevelWith(int building) => Get<BuildingInfoList>().CoreCrystalInfluence.Keys.Order().FirstOrDefault(coreLevel => AllowedCount(building, coreLevel) > 0);

    /// <summary>Returns how many buildings of a kind players can have at a level of the core. The JSON file lists only the differences from the previous level.</summary>
    private int AllowedCount(int building, int coreLevel) => Get<BuildingInfoList>().CoreCrystalInfluence
        .Where(allowed => allowed.Key <= coreLevel).OrderBy(static allowed => allowed.Key)
        .SelectMany(static allowed => allowed.Value._List).LastOrDefault(allowed => allowed.BuildingId == building)?.Num ?? 0;

    /// <summary>Returns how much of a resource the core and all storages can hold at a level of the core, counted from 0.</summary>
    private long CapacityFor(int resource, int coreLevel)
    {
        var table = Get<BuildingInfoList>();
        var coreCapacity = table.CoreCrystalInfoList.GetValueOrDefault(coreLevel);
        var storages = table._List.Values.Where(kind => Construction.StoredBy(kind) == resource);
        return ((resource == _gold ? coreCapacity?.GoldNum : coreCapacity?.CrystalNum) ?? 0)
            + storages.Sum(storage => (long)AllowedCount(storage.Id, coreLevel) * storage.BuildingLevelInfoList.Where((_, level) => GetRequiredCoreLevel(storage.Id, level) <= coreLevel).Max(static level => level.InNum));
    }
}
