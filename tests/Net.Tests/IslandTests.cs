using AccountMsg;
using BattleServerMsg;
using BuildingMsg;
using HeroMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Game.Map;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>
/// Tests the player's island on the local game server. A new island has its core at 25, 25. A gold mine is on its left at 19, 25, and a crystal well
/// on its right at 35, 25. The constructor adds a hero camp at 25, 35 and a tower at 27, 21. In requests, Flag = 1 finishes an
/// upgrade early.
/// </summary>
public sealed class IslandTests : IDisposable
{
    private const int _userId = 7; // of the test's player
    // Positions in the player's list of resources.
    private const int _gold = 1;
    private const int _gem = 2;
    private const int _crystal = 3;
    private const int _experience = 10;
    // Indexes of buildings on the island. The constructor places the last two.
    private const int _core = 1;
    private const int _mine = 2;
    private const int _well = 3;
    private const int _heroCamp = 10;
    private const int _tower = 11;
    // Kinds of buildings.
    private const int _coreKind = 1;
    private const int _mineKind = 2;
    private const int _heroCampKind = 7;
    private const int _lookoutKind = 19;
    private const int _lanternKind = 20;
    private const int _storageKind = 30;
    private const int _towerKind = 40;

    /// <summary>Position of the mine in the list that <see cref="Buildings"/> returns.</summary>
    private const int _minePosition = 1;

    /// <summary>The card of a kind of building is an item. Its id is this number plus the kind.</summary>
    private const int _cardOffset = 1_400_000;

    private readonly Player _player = new();

    public IslandTests()
    {
        Assert.Equal(_heroCamp, Place(_heroCampKind, 25, 35).IndexId);
        Assert.Equal(_tower, Place(_towerKind, 27, 21).IndexId);
        foreach (var kind in (int[])[_towerKind, _storageKind])
        {
            _player.Give(_cardOffset + kind, 3);
        }
    }

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(_storageKind, 31, 35, (int)Refusal.None)] // a storage at the upper edge of the core
    [InlineData(_storageKind, 45, 45, (int)Refusal.NoRoom)] // touches no building
    [InlineData(_storageKind, 41, 29, (int)Refusal.None)] // shares an edge of two cells with the well
    [InlineData(_storageKind, 41, 31, (int)Refusal.NoRoom)] // shares no edge with the well
    [InlineData(_storageKind, 31, 33, (int)Refusal.NoRoom)] // overlaps the core
    [InlineData(_storageKind, 32, 35, (int)Refusal.NoRoom)] // buildings can only begin in odd columns and rows
    [InlineData(_storageKind, 47, 25, (int)Refusal.NoRoom)] // partly outside the usable square
    [InlineData(41, 31, 35, (int)Refusal.NotUnlocked)] // the player hasn't unlocked this kind of building
    [InlineData(_towerKind, 31, 35, (int)Refusal.TooMany)] // the core's level allows only one tower
    public void New_building_needs_room_beside_another_building(int kind, uint x, uint y, int refusal)
    {
        var answer = Place(kind, x, y);

        Assert.Equal(refusal, answer.RetCode);
        Assert.Equal(refusal == 0 ? 0 : -1, answer.LevelId);
        _player.RestartAndLogIn();
        var placed = Buildings().Where(building => building.BuildingId == kind && building.PosX == x && building.PosY == y);
        Assert.Equal(refusal == 0 ? [(uint)answer.IndexId] : [], placed.Select(building => building.IndexId));
    }

    [Fact]
    public void Island_can_have_as_many_buildings_as_the_core_allows()
    {
        const int crystalStorageKind = 31;
        const int treesKind = 90;
        const int flowersKind = 91;
        _player.Server.ChangePlayer(_userId, static player => Array.ForEach([crystalStorageKind, treesKind, flowersKind], kind => player.UnlockedBuildings.Data[kind] = 0));
        (int Kind, uint X, uint Y)[] buildings = [(_storageKind, 31, 35), (crystalStorageKind, 41, 29), (_heroCampKind, 19, 31), (treesKind, 31, 21), (flowersKind, 23, 21)];
        Assert.Equal([0, 0, 0, 0, (int)Refusal.TooMany], buildings.Select(building => Place(building.Kind, building.X, building.Y).RetCode));
        Assert.Equal(_player.Tables.Get<BuildingInfoList>().CoreCrystalInfoList[0].HomeBuNum, Buildings(logsInAgain: true).Count);
    }

    /// <summary>A lookout covers two by two cells of the core. It can only begin at odd cells, so that lookouts never overlap.</summary>
    [Theory]
    [InlineData(26, (int)Refusal.NoRoom)]
    [InlineData(27, (int)Refusal.None)]
    public void Lookout_on_the_core_begins_at_an_odd_cell(uint x, int refusal)
    {
        UnlockSmallBuildings();
        Assert.Equal(refusal, Place(_lookoutKind, x, 25).RetCode);
    }

    /// <summary>To move a camp, the client sends a request for the camp, and then one for each small building on it.</summary>
    [Theory]
    [InlineData(27)] // where one of the small buildings stood
    [InlineData(31)]
    public void Small_buildings_move_with_their_camp(uint x)
    {
        var (lookout, lantern) = PlaceSmallBuildings();
        Assert.Equal(0, Move(_heroCamp, x, 35).RetCode);
        Assert.Equal((int)Refusal.NoRoom, Move(lantern, x, 35).RetCode); // the lookout is there
        Assert.Equal(0, Move(lookout, x, 35).RetCode);
        Assert.Equal(0, Move(lantern, x + 2, 35).RetCode);
    }

    [Fact]
    public void Small_buildings_on_free_ground_can_be_moved_one_by_one()
    {
        var (lookout, lantern) = PlaceSmallBuildings();
        _player.Server.ChangePlayer(_userId, player => player.Buildings.FindAll(building => building.IndexId == lookout || building.IndexId == lantern)
            .ForEach(static building => building.Y = 41)); // beside the camp instead of on it
        Assert.Equal(0, Move(lookout, 25, 35).RetCode);
        Assert.Equal(0, Move(lantern, 27, 35).RetCode);
    }

    [Fact]
    public void Server_and_game_allow_the_same_building_places()
    {
        var grid = MapData.GetInstance();
        grid.EmptyInteriorGrid();
        foreach (var building in Buildings(logsInAgain: true))
        {
            var size = SizeOf((int)building.BuildingId);
            grid.SetGlLs((int)building.IndexId, (int)building.BuildingId, (short)building.PosX, (short)building.PosY, statue: 0, level: 0, size, NoBlock: 0); // puts the building into the game's grid
        }
        grid.SetGridSize(grid.GetMapSize(level: 0));

        for (var cell = 0; cell < 29 * 29; cell++)
        {
            var (x, y) = (1 + (cell % 29 * 2), 1 + (cell / 29 * 2));
            var answer = Place(_storageKind, (uint)x, (uint)y);
            Assert.True(answer.RetCode == 0 == MapVerify.GetInstance().IsCreatebuilding(new(x, y), SizeOf(_storageKind), lianBool: true), $"{x}, {y}: {answer.RetCode}");
            if (answer.RetCode == 0)
            {
                _player.Ask(new MSG_REQUEST_DELETEBUILD { IndexId = answer.IndexId }, MSG_RESP_DELETEBUILD.Parser);
            }
        }
    }

    [Fact]
    public void Building_can_only_be_moved_or_removed_if_the_others_stay_connected()
    {
        Assert.Equal(0, Place(_storageKind, 25, 41).RetCode); // a storage that only the hero camp connects with the rest
        var storage = (int)Buildings(logsInAgain: true)[^1].IndexId;

        Assert.Equal((int)Refusal.ConditionsNotMet, _player.Ask(new MSG_REQUEST_DELETEBUILD { IndexId = _heroCamp }, MSG_RESP_DELETEBUILD.Parser).RetCode);
        Assert.Equal((int)Refusal.NoRoom, Move(_heroCamp, 31, 19).RetCode);
        Assert.Equal((int)Refusal.IsFixed, _player.Ask(new MSG_REQUEST_DELETEBUILD { IndexId = _mine }, MSG_RESP_DELETEBUILD.Parser).RetCode);
        Assert.Equal((int)Refusal.IsFixed, Move(_core, 27, 25).RetCode);

        Assert.Equal(0, Move(storage, 31, 35).RetCode);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_DELETEBUILD { IndexId = _heroCamp }, MSG_RESP_DELETEBUILD.Parser).RetCode);
        Assert.Equal([(1u, 25u), (2u, 19u), (3u, 35u), (11u, 27u), ((uint)storage, 31u)], Buildings(logsInAgain: true).Select(building => (building.IndexId, building.PosX)));
    }

    [Fact]
    public void Cards_upgrade_all_buildings_of_a_kind()
    {
        var (nextLevel, gold) = (GetLevelInfo(_towerKind, 1), _player.Resources[_gold]);

        var answer = _player.Ask(new MSG_REQUEST_BUILD_LEVEL_UP { Id = _towerKind }, MSG_RESP_BUILD_LEVEL_UP.Parser);

        Assert.Equal((0, _towerKind, 1), (answer.RetCode, answer.Id, answer.Lv));
        Assert.Equal((gold - nextLevel.UpConsume_GOLD, 3 - nextLevel.UpItem[0].Num), (_player.Resources[_gold], _player.Items[_cardOffset + _towerKind]));
        Assert.Equal([0u, 0u, 0u, 0u, 1u], Buildings(logsInAgain: true).Select(building => building.LevelId));

        // The core can't be upgraded with cards.
        Assert.Equal((int)Refusal.ConditionsNotMet, _player.Ask(new MSG_REQUEST_BUILD_LEVEL_UP { Id = _coreKind }, MSG_RESP_BUILD_LEVEL_UP.Parser).RetCode);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_BUILD_LEVEL_UP { Id = _towerKind }, MSG_RESP_BUILD_LEVEL_UP.Parser).RetCode);
        gold = _player.Resources[_gold];
        Assert.Equal((int)Refusal.TooExpensive, _player.Ask(new MSG_REQUEST_BUILD_LEVEL_UP { Id = _towerKind }, MSG_RESP_BUILD_LEVEL_UP.Parser).RetCode);
        Assert.Equal(gold, _player.Resources[_gold]); // a refused upgrade costs nothing

        // Higher levels require a higher level of the core.
        _player.Give(_cardOffset + _towerKind, 500);
        _player.Give(ResourceType.RT_Gold, 10_000);
        Assert.Equal([0, 0, (int)Refusal.ConditionsNotMet], Enumerable.Range(0, 3).Select(_ => _player.Ask(new MSG_REQUEST_BUILD_LEVEL_UP { Id = _towerKind }, MSG_RESP_BUILD_LEVEL_UP.Parser).RetCode));
    }

    [Fact]
    public void Upgrade_with_cards_brings_points_for_the_activity_pass()
    {
        _player.Give(ResourceType.RT_AccountExp, 100_000); // enough for the level at which the pass opens
        _player.Clock.Pass(5 * 86_400); // it also opens only some days after the first login
        _player.Ask(new MSG_REQUEST_BUILD_LEVEL_UP { Id = _towerKind }, MSG_RESP_BUILD_LEVEL_UP.Parser);
        Assert.Equal(5, GetPoints());

        // Harvests bring points, too. There are at most 50 a day.
        Enumerable.Range(0, 10).ToList().ForEach(_ => Harvest());
        Assert.Equal(50, GetPoints());
        _player.Clock.Pass(86_400);
        var points = GetPoints(); // more than before, because yesterday's quests have brought some
        Harvest();
        Assert.Equal(points + 5, GetPoints());

        int GetPoints() => (int)_player.Ask(new MSG_REQUEST_GET_REWARD_TOKEN(), MSG_RESP_GET_REWARD_TOKEN.Parser).Info.CurValue;

        void Harvest()
        {
            _player.Clock.Pass(400);
            _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = _mine }, MSG_RESP_BUILD_RESOURCE_GET.Parser);
        }
    }

    [Fact]
    public void Running_upgrade_can_be_cancelled_or_finished_early()
    {
        var (nextLevel, before, quests) = (GetLevelInfo(_mineKind, 1), _player.Resources.ToArray(), _player.Hear(QuestMsg.MSG_NOTICE_UPDATE_QUEST.Parser));

        var begun = Build(new() { IndexId = _mine });
        Assert.Equal((0, 0, nextLevel.UpTime), (begun.RetCode, begun.LevelId, begun.NeedTime));
        Assert.Equal(before[_gold] - nextLevel.UpConsume_GOLD, _player.Resources[_gold]);
        Assert.Equal(before[_crystal] - nextLevel.UpConsume_MAGIC, _player.Resources[_crystal]);
        Assert.Equal((int)Refusal.Busy, Build(new() { IndexId = _well }).RetCode);

        Assert.Equal(0, _player.Ask(new MSG_REQUEST_CANCELBUILD { IndexId = _mine }, MSG_RESP_CANCELBUILD.Parser).RetCode);
        Assert.Equal(before, _player.Resources);

        Build(new() { IndexId = _well });
        var hurried = Build(new() { IndexId = _well, Flag = 1 });
        Assert.Equal((0, 1, 0), (hurried.RetCode, hurried.LevelId, hurried.NeedTime));
        Assert.Equal(before[_gem], _player.Resources[_gem]); // the last five minutes of an upgrade are free

        // Construction continues while the player is offline.
        Build(new() { IndexId = _mine });
        _player.Clock.Pass(60);
        var levels = _player.Hear(AccountMsg.MSG_UPDATE_ACCOUNT_LEVEL.Parser);
        Assert.Equal((1u, 0u), (Buildings(logsInAgain: true)[_minePosition].LevelId, Buildings()[_minePosition].EndTime));
        Assert.Equal(0, Build(new() { IndexId = _mine }).RetCode);
        Assert.Equal(2u, levels.Single().Level); // finished buildings bring experience

        // The achievement for 50 upgrades (Type 6, SubType 29) counts both buildings.
        var questId = _player.Tables.Get<QuestInfoList>()._List.Single(static quest => quest.Value is { Type: 6, StepInfoList: [{ SubType: 29, QuestValue6: 50 }] }).Key;
        Assert.Equal([1, 2], quests.SelectMany(static news => news.QuestData).Where(quest => quest.Id == questId).Select(static quest => quest.Value));
    }

    [Fact]
    public void Upgrade_that_has_just_ended_is_completed_on_any_request()
    {
        const int hourglass = 5104;
        const int clientAhead = 2; // seconds by which the client's clock is ahead, so that the upgrade has ended only for the client
        _player.Give(ResourceType.RT_Gold, 10_000);
        _player.Give(ResourceType.RT_Crystal, 10_000);
        _player.Give(hourglass, 1);
        var (hourglasses, gems) = (_player.Items[hourglass], _player.Resources[_gem]);
        var updates = _player.Hear(MSG_RESP_CREATEBUILD.Parser);
        Func<int>[] requests =
        [
            () => Build(new() { IndexId = _mine, Flag = 1 }).RetCode,
            () => Build(new() { IndexId = _mine, Flag = 1, ItemData = new() { ItemId = hourglass, Count = 1 } }).RetCode,
            () => _player.Ask(new MSG_REQUEST_CANCELBUILD { IndexId = _mine }, MSG_RESP_CANCELBUILD.Parser).RetCode,
        ];
        for (var level = 1; level <= requests.Length; level++)
        {
            var begun = Build(new() { IndexId = _mine });
            Assert.Equal(0, begun.RetCode);
            _player.Clock.Pass(begun.NeedTime - clientAhead);
            Assert.Equal(0, requests[level - 1]());
            Assert.Equal((_mine, level, 0), (updates[^1].IndexId, updates[^1].LevelId, updates[^1].NeedTime));
        }
        Assert.Equal((hourglasses, gems), (_player.Items[hourglass], _player.Resources[_gem]));
    }

    [Fact]
    public void Several_hourglasses_can_be_used_at_once()
    {
        const int hourglass = 5101; // shortens an upgrade by a minute
        _player.Give(hourglass, 3);
        _player.Give(ResourceType.RT_AccountExp, 1_000_000);
        _player.Give(ResourceType.RT_Gold, 1_000_000);
        _player.Give(ResourceType.RT_Crystal, 1_000_000);
        _player.Server.ChangePlayer(_userId, static player => player.Buildings.Find(static building => building.IndexId == _core)!.Level = 9); // the next upgrade takes long
        var needed = Build(new() { IndexId = _core }).NeedTime;
        Assert.Equal(needed - (3 * 60), Build(new() { IndexId = _core, Flag = 1, ItemData = new() { ItemId = hourglass, Count = 3 } }).NeedTime);
    }

    [Fact]
    public void Corrected_clock_does_not_delay_builders_or_mines()
    {
        const int ahead = 100_000;
        _player.Clock.SetAhead(ahead);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = _mine }, MSG_RESP_BUILD_RESOURCE_GET.Parser).RetCode);
        var needed = Build(new() { IndexId = _mine }).NeedTime;
        _player.Clock.SetBack(ahead);
        Assert.InRange(Buildings(logsInAgain: true)[_minePosition].EndTime, 1u, (uint)needed);

        _player.Clock.Pass(400);
        Assert.Equal(1u, Buildings(logsInAgain: true)[_minePosition].LevelId);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = _mine }, MSG_RESP_BUILD_RESOURCE_GET.Parser).RetCode);
    }

    [Fact]
    public void Mines_are_emptied_into_the_storages()
    {
        var (mineLevel, before) = (GetLevelInfo(_mineKind, 0), _player.Resources[_gold]);
        _player.Clock.Pass(400);

        var answer = _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = _mine }, MSG_RESP_BUILD_RESOURCE_GET.Parser);
        Assert.Equal((0, _player.Clock.Seconds), (answer.RetCode, answer.BuildGetTm));
        Assert.Equal((_mine, (int)(mineLevel.Productivity * 400L / 10_000)), (answer.ResourcesInfo[0].IndexId, answer.ResourcesInfo[0].GetNum));
        Assert.Equal(before + answer.ResourcesInfo[0].GetNum, _player.Resources[_gold]);

        Assert.Equal((int)Refusal.TooEarly, _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = _mine }, MSG_RESP_BUILD_RESOURCE_GET.Parser).RetCode);
        Assert.Equal((int)Refusal.Unspecified, _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = _tower }, MSG_RESP_BUILD_RESOURCE_GET.Parser).RetCode);

        // Gold that doesn't fit into the storages stays in the mine.
        var capacity = _player.Tables.Get<BuildingInfoList>().CoreCrystalInfoList[0].GoldNum;
        while (_player.Resources[_gold] < capacity)
        {
            _player.Clock.Pass(1_000_000);
            _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = _mine }, MSG_RESP_BUILD_RESOURCE_GET.Parser);
        }
        Assert.Equal(capacity, _player.Resources[_gold]);
        _player.Clock.Pass(1_000_000);
        Assert.Equal([0], _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = _mine }, MSG_RESP_BUILD_RESOURCE_GET.Parser).ResourcesInfo.Select(part => part.GetNum));
        _player.RestartAndLogIn();
        Assert.Equal(mineLevel.InNum, _player.Hear(AccountMsg.MSG_DBSERVER_ROLEINFO.Parser)[^1].ResourcesBuildData[0].ResourceNum);

        Place(_storageKind, 31, 35);
        _player.Clock.Pass(400);
        _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = _mine }, MSG_RESP_BUILD_RESOURCE_GET.Parser);
        Assert.Equal(capacity + Math.Min(GetLevelInfo(_storageKind, 0).InNum, mineLevel.InNum), _player.Resources[_gold]);
    }

    [Fact]
    public void Experience_raises_the_players_level_and_the_maximum_level_of_buildings()
    {
        var (levels, unlocked) = (_player.Hear(AccountMsg.MSG_UPDATE_ACCOUNT_LEVEL.Parser), _player.Hear(MSG_RESP_NEW_UNLOCK_BUILD.Parser));
        Assert.Equal(20, _player.Resources[_experience]); // 10 for each building that the constructor has placed
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_DELETEBUILD { IndexId = _tower }, MSG_RESP_DELETEBUILD.Parser).RetCode);
        Place(_towerKind, 27, 21);
        Assert.Equal(20, _player.Resources[_experience]); // building the same tower again brings no experience

        _player.Give(ResourceType.RT_AccountExp, 200);
        Assert.True(levels.Count > 1);
        Assert.NotEmpty(unlocked);
        var maxBuildingLevel = _player.Tables.Get<AccountInfoList>()._List[(short)levels[^1].Level].BuildLimit;
        Assert.Equal(2, maxBuildingLevel); // counted from 1, so the core can be upgraded once

        Assert.Equal(0, Build(new() { IndexId = _core }).RetCode);
        var updates = _player.Hear(MSG_RESP_CREATEBUILD.Parser);
        Build(new() { IndexId = _core, Flag = 1 });
        // Hero camps rise together with the core.
        Assert.Equal([(_heroCamp, 1), (_core, 1)], updates.TakeLast(2).Select(answer => (answer.IndexId, answer.LevelId)));
        Assert.Equal((int)Refusal.ConditionsNotMet, Build(new() { IndexId = _core }).RetCode);
        Assert.Equal((int)Refusal.ConditionsNotMet, Build(new() { IndexId = _heroCamp }).RetCode);
    }

    [Fact]
    public void Allowed_buildings_give_enough_experience_for_the_next_level()
    {
        const int experiencePerLevel = 10; // the second level brings twice as much, the third three times, and so on
        var (table, levels) = (_player.Tables.Get<BuildingInfoList>(), _player.Tables.Get<AccountInfoList>()._List);
        var neededExperience = 0;
        foreach (var (playerLevel, row) in levels.OrderBy(static row => row.Key).Skip(1))
        {
            neededExperience += row.EXP;
            var coreLevel = levels[(short)(playerLevel - 1)].BuildLimit - 1; // the highest that the previous player level allows, counted from 0
            // Only buildings that players can own, and that don't rise together with the core.
            var kinds = table.CoreCrystalInfluence[coreLevel]._List.Select(entry => table._List[entry.BuildingId]).Where(static kind => kind.UserBuild == 1 && kind.ArenaUn == 0);
            var availableExperience = kinds.Sum(kind => Enumerable.Range(1, kind.Id == _coreKind ? coreLevel : kind.BuildingLevelInfoList.Count - 1)
                // Only levels for which the core's level is high enough.
                .TakeWhile(level => (table.UpConditionDic.GetValueOrDefault((kind.Id * 10_000) + level)?.ConditionDic[_coreKind] ?? 0) <= coreLevel)
                .Sum(static level => experiencePerLevel * (level + 1)));
            Assert.True(availableExperience >= neededExperience, $"Level {playerLevel} needs {neededExperience}, but the buildings bring {availableExperience}.");
        }
    }

    [Fact]
    public void Layouts_can_be_saved_copied_and_used()
    {
        _player.RestartAndLogIn();
        var layout = _player.Hear(MSG_DBSERVER_LAYOUT_INFO.Parser)[^1].Data[0].Clone();
        layout.LayoutIdx = 2;
        Assert.Equal(5, layout.Data.Count);
        layout.Data.Remove(layout.Data.Single(entry => entry.IndexID == _heroCamp));
        layout.Data[^1].IndexID = 99; // the server gives its own indexes instead

        var saved = _player.Ask(new MSG_REQUEST_LAYOUT_SAVE { Data = layout }, MSG_RESP_LAYOUT_SAVE.Parser);
        Assert.Equal(0, saved.RetCode);
        Assert.Equal([1u, 2u, 3u, 10u], saved.Data.Data.Select(entry => entry.IndexID));
        Assert.Equal(5, Buildings(logsInAgain: true).Count);

        Assert.Equal(0, StationGuard(2001, _heroCamp));
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_LAYOUT_USE { LayoutIdx = 2 }, MSG_RESP_LAYOUT_USE.Parser).RetCode);
        // The server's index and the kind of each building. The tower now has the index of the hero camp, but the hero doesn't guard it.
        Assert.Equal([(1u, 1u), (2u, 2u), (3u, 4u), (10u, 40u)], Buildings(logsInAgain: true).Select(building => (building.IndexId, building.BuildingId)));
        Assert.All(_player.Hear(MSG_DBSERVER_HEROINFO.Parser)[^1].Data, static hero => Assert.Equal(0, hero.BaseId));
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_LAYOUT_COPY { FromIdx = 1, ToIdx = 2 }, MSG_RESP_LAYOUT_COPY.Parser).RetCode);
        Assert.Equal(5, Buildings(logsInAgain: true).Count);

        Assert.Equal((int)Refusal.Unspecified, _player.Ask(new MSG_REQUEST_LAYOUT_USE { LayoutIdx = 3 }, MSG_RESP_LAYOUT_USE.Parser).RetCode);
        layout.Data[0].PosX = 27; // moves the core
        Assert.Equal((int)Refusal.NoRoom, _player.Ask(new MSG_REQUEST_LAYOUT_SAVE { Data = layout }, MSG_RESP_LAYOUT_SAVE.Parser).RetCode);
        layout.Data.RemoveAt(1); // removes the gold mine, which every layout must contain
        Assert.Equal((int)Refusal.IsFixed, _player.Ask(new MSG_REQUEST_LAYOUT_SAVE { Data = layout }, MSG_RESP_LAYOUT_SAVE.Parser).RetCode);

        // During an upgrade, the island keeps its layout. Otherwise, the player could remove the building, and lose what the upgrade has cost.
        Build(new() { IndexId = _mine });
        Assert.Equal((int)Refusal.Busy, _player.Ask(new MSG_REQUEST_LAYOUT_COPY { FromIdx = 1, ToIdx = 2 }, MSG_RESP_LAYOUT_COPY.Parser).RetCode);
    }

    [Fact]
    public void Core_keeps_its_level_when_a_layout_changes_its_look()
    {
        const int stoneCoreKind = 32;
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_LAYOUT_COPY { FromIdx = 1, ToIdx = 2 }, MSG_RESP_LAYOUT_COPY.Parser).RetCode);
        Assert.Equal(0, ChangeKind(_core, stoneCoreKind));
        UpgradeCore();

        Assert.Equal(0, _player.Ask(new MSG_REQUEST_LAYOUT_USE { LayoutIdx = 2 }, MSG_RESP_LAYOUT_USE.Parser).RetCode);

        // Data has the level of each kind of building.
        Assert.Equal((1, 1), (_player.Ask(new MSG_REQUEST_UNLOCK_BUILD_INFO(), MSG_RESP_UNLOCK_BUILD_INFO.Parser).Data[_coreKind], (int)Buildings(logsInAgain: true)[0].LevelId));
    }

    [Fact]
    public void Tower_can_change_its_kind_unless_there_are_too_many_of_the_new_kind()
    {
        const int watchtower = 9;
        const int skywardTower = 36;
        UpgradeCore();
        _player.Give(ResourceType.RT_Gold, 5000);
        _player.Give(_cardOffset + watchtower, 1);
        Assert.Equal(0, ChangeKind(Add(), skywardTower));
        var second = Add();
        var gold = _player.Resources[_gold];
        Assert.Equal((int)Refusal.TooMany, ChangeKind(second, skywardTower));
        Assert.Equal(gold, _player.Resources[_gold]);

        // Places a watchtower on the first cell that the server allows, and returns its index.
        int Add() => Enumerable.Range(0, 900).Select(cell => Place(watchtower, (uint)(1 + (cell % 30 * 2)), (uint)(1 + (cell / 30 * 2)))).First(static answer => answer.RetCode == 0).IndexId;
    }

    [Fact]
    public void Hero_camp_has_one_guard_who_leaves_when_the_camp_is_removed()
    {
        var removedGuards = _player.Hear(MSG_RESP_HERO_UNBIND_BUILDBASE.Parser);
        // The player has the heroes 2001 and 2002. A tower takes no hero.
        Assert.Equal(0, StationGuard(2001, _heroCamp));
        Assert.Equal(0, StationGuard(2002, _heroCamp));
        Assert.Equal((int)Refusal.Unspecified, StationGuard(2001, _tower));
        Assert.Equal((int)Refusal.Unspecified, StationGuard(1, _heroCamp));

        _player.RestartAndLogIn();
        Assert.Equal([0, _heroCamp], _player.Hear(MSG_DBSERVER_HEROINFO.Parser)[^1].Data.Select(hero => hero.BaseId));
        Assert.Equal(2002, _player.Hear(MSG_DBSERVER_LAYOUT_INFO.Parser)[^1].Data[0].Data.Single(entry => entry.IndexID == _heroCamp).HeroId);

        _player.Ask(new MSG_REQUEST_DELETEBUILD { IndexId = _heroCamp }, MSG_RESP_DELETEBUILD.Parser);
        Assert.Equal([(2002, _heroCamp)], removedGuards.Select(answer => (answer.HeroId, answer.BaseId)));
    }

    [Fact]
    public void Other_players_can_be_looked_up_and_visited()
    {
        var playerCard = _player.Ask(new AccountMsg.MSG_REQUEST_QUERY_ROLE_INFO { UserId = 1002 }, AccountMsg.MSG_RESP_QUERY_ROLE_INFO.Parser);
        Assert.Equal((0, 1002u, "Isolde"), (playerCard.RetCode, playerCard.UserId, playerCard.Name));

        var visit = _player.Ask(new MSG_REQUEST_PLAYER_SIMPLE_DATA { Id = 1002 }, MSG_RESP_PLAYER_SIMPLE_DATA.Parser);
        Assert.Equal((25, 25), (visit.Data.Builds[0].PosX, visit.Data.Builds[0].PosY));
        Assert.Equal(BATTLE_ERROR_TYPE.EtNoExist, _player.Ask(new MSG_REQUEST_PLAYER_SIMPLE_DATA { Id = 5 }, MSG_RESP_PLAYER_SIMPLE_DATA.Parser).Error);
    }

    /// <summary>Places two small buildings side by side on the hero camp, and returns their indexes.</summary>
    private (int Lookout, int Lantern) PlaceSmallBuildings()
    {
        UnlockSmallBuildings();
        return (Place(_lookoutKind, 25, 35).IndexId, Place(_lanternKind, 27, 35).IndexId);
    }

    private void UnlockSmallBuildings()
    {
        _player.Server.ChangePlayer(_userId, static player =>
        {
            player.Buildings.Find(static building => building.IndexId == _core)!.Level = 5;
            player.UnlockedBuildings.Data[_lookoutKind] = 0;
            player.UnlockedBuildings.Data[_lanternKind] = 0;
        });
    }

    private Vector2 SizeOf(int kind)
    {
        var info = _player.Tables.Get<BuildingInfoList>()._List[kind];
        return new(info.Width, info.Height);
    }

    private int ChangeKind(int index, int kind) => _player.Ask(new MSG_REQUEST_CHANGEBUILD { IndexId = index, ChangeId = kind }, MSG_RESP_CHANGEBUILD.Parser).RetCode;

    private void UpgradeCore()
    {
        _player.Give(ResourceType.RT_AccountExp, 200);
        Build(new() { IndexId = _core });
        Assert.Equal(1, Build(new() { IndexId = _core, Flag = 1 }).LevelId);
    }

    private int StationGuard(int hero, int building) =>
        _player.Ask(new MSG_REQUEST_HERO_BIND_BUILDBASE { HeroId = hero, BaseId = building }, MSG_RESP_HERO_BIND_BUILDBASE.Parser).RetCode;

    private BuildingLevelInfo GetLevelInfo(int kind, int level) => _player.Tables.Get<BuildingInfoList>()._List[kind].BuildingLevelInfoList[level];

    /// <summary>Builds or upgrades a building, or finishes an upgrade early.</summary>
    private MSG_RESP_CREATEBUILD Build(MSG_REQUEST_CREATEBUILD request) => _player.Ask(request, MSG_RESP_CREATEBUILD.Parser);

    private MSG_RESP_CREATEBUILD Place(int kind, uint x, uint y) => Build(new() { BuildingId = kind, IndexId = -1, PosX = x, PosY = y });

    private MSG_RESP_MOVEBUILD Move(int index, uint x, uint y) =>
        _player.Ask(new MSG_REQUEST_MOVEBUILD { IndexId = index, PosX = x, PosY = y }, MSG_RESP_MOVEBUILD.Parser);

    /// <summary>Returns the buildings that the server sent at the last login.</summary>
    /// <param name="logsInAgain">Whether to log in again first, so that the list is up to date.</param>
    private IList<MSG_DBSERVER_BUILDINFO_DATA> Buildings(bool logsInAgain = false)
    {
        if (logsInAgain)
        {
            _player.RestartAndLogIn();
        }
        return _player.Hear(MSG_DBSERVER_BUILDINFO.Parser)[^1].Data;
    }
}
