using System.Numerics;
using Vantor.Game.Map;
using Vantor.Sys.Building;

namespace Vantor.LocalServices;

/// <summary>
/// A player's island and its rules. Each building has an index: 1 for the core, 2 to 9 for other buildings that can't be removed, and from 10 on for all
/// others.
/// </summary>
internal sealed partial class IslandRules
{
    private const int _coreIndex = 1;

    /// <summary>The lowest index of buildings that players place themselves.</summary>
    private const int _firstPlacedIndex = 10;

    private readonly PlayerState _player;
    private readonly DesignTables _tables;
    private readonly ServerClock _clock;

    public IslandRules(PlayerState player, DesignTables tables, ServerClock clock)
    {
        _player = player;
        _tables = tables;
        _clock = clock;
        LimitLevels(); // the design tables may have fewer levels than before
        ClampFutureTimes(); // the device's clock may have been wrong
        RaiseCoreToHighestLevelOfItsLooks(); // each look of the core is a kind of building, with its own level
    }

    public List<PlacedBuilding> Buildings => _player.Buildings;

    public PlacedBuilding Core => Find(_coreIndex)!;

    private BuildingInfoList Table => _tables.Get<BuildingInfoList>();

    /// <summary>The level of each kind of building that the player can build.</summary>
    private IDictionary<int, int> KindLevels => _player.UnlockedBuildings.Data;

    /// <summary>What the core's level allows: the number of buildings, and the gold and crystal that the core can hold.</summary>
    private CoreCrystalInfo Limits => Table.CoreCrystalInfoList.GetValueOrDefault(Core.Level) ?? new();

    /// <summary>Returns the building with an index, or null.</summary>
    public PlacedBuilding? Find(int indexId) => Buildings.Find(building => building.IndexId == indexId);

    /// <summary>Returns a kind of building from the table. If it is missing there, returns a kind without levels.</summary>
    public BuildingBaseInfo KindOf(int buildingId) => Table._List.GetValueOrDefault(buildingId) ?? new() { BuildingLevelInfoList = [] };

    /// <summary>Returns the row of a building's level in the table.</summary>
    public BuildingLevelInfo RowOf(PlacedBuilding building) => RowOf(building.BuildingId, Math.Max(0, building.Level)) ?? new();

    /// <summary>Returns the row of a kind's level in the table, or null if there is none.</summary>
    public BuildingLevelInfo? RowOf(int buildingId, int level) => KindOf(buildingId).BuildingLevelInfoList.ElementAtOrDefault(level);

    /// <summary>Returns how much the buildings add to the player's power.</summary>
    public long Power() => Buildings.Sum(building => (long)RowOf(building).ComPow);

    /// <summary>
    /// Places a new building, which is finished at once and has its kind's level. Returns why this isn't possible, or <see cref="Refusal.None"/>.
    /// </summary>
    /// <param name="x">Column of the building's first cell. <paramref name="y"/> is its row.</param>
    public Refusal Place(int buildingId, int x, int y, out PlacedBuilding placed)
    {
        placed = new() { BuildingId = buildingId, X = x, Y = y, Level = KindLevels.TryGetValue(buildingId, out var level) ? level : -1 };
        if (placed.Level < 0 || KindOf(buildingId).WhetherBuild != 1)
        {
            return Refusal.NotUnlocked;
        }
        if (Buildings.Count >= Limits.HomeBuNum || IsLimitReached(buildingId, Buildings))
        {
            return Refusal.TooMany;
        }
        if (!Fits(placed))
        {
            return Refusal.NoRoom;
        }
        placed.IndexId = Enumerable.Range(_firstPlacedIndex, Buildings.Count + 1).First(id => Find(id) == null);
        Buildings.Add(placed);
        CopyOriginalLevelOfKind(placed);
        return Refusal.None;
    }

    /// <summary>
    /// Returns whether the island now has more buildings of this kind than ever before, and saves their number if so. To be called once for each new
    /// building.
    /// </summary>
    public bool UpdateBuildingRecord(PlacedBuilding placed)
    {
        var count = Buildings.Count(building => building.BuildingId == placed.BuildingId);
        var isRecord = count > _player.BuildingsEver.GetValueOrDefault(placed.BuildingId);
        if (isRecord)
        {
            _player.BuildingsEver[placed.BuildingId] = count;
        }
        return isRecord;
    }

    /// <summary>Moves a building, with the small buildings on it, to another first cell. Returns why this isn't possible, or <see cref="Refusal.None"/>.</summary>
    public Refusal Move(int indexId, int x, int y)
    {
        if (Find(indexId) is not { } building)
        {
            return Refusal.Unspecified;
        }
        if (building == Core)
        {
            return Refusal.IsFixed;
        }
        var oldX = building.X;
        var oldY = building.Y;
        if ((oldX, oldY) == (x, y))
        {
            return Refusal.None; // the player has put the building back, so its place needn't be checked
        }
        var smallBuildings = Buildings.FindAll(other => IsOn(other, building));
        building.X = x;
        building.Y = y;
        if (!Fits(building))
        {
            building.X = oldX;
            building.Y = oldY;
            return Refusal.NoRoom;
        }
        // The client also sends a request for each small building, which then changes nothing.
        foreach (var other in smallBuildings)
        {
            other.X += x - oldX;
            other.Y += y - oldY;
        }
        return Refusal.None;
    }

    /// <summary>Makes a hero guard a building. The building's former guard is removed, and the hero stops guarding any other building.</summary>
    public Refusal AssignGuard(int heroId, int indexId)
    {
        const int guardableType = 100; // the InType of buildings that heroes can guard
        var hero = _player.Heroes.Data.FirstOrDefault(hero => hero.HeroId == heroId);
        if (hero == null || Find(indexId) is not { } building || KindOf(building.BuildingId).InType != guardableType)
        {
            return Refusal.Unspecified;
        }
        RemoveGuard(_player.Heroes.Data.FirstOrDefault(hero => hero.BaseId == indexId)?.HeroId ?? 0);
        RemoveGuard(heroId);
        hero.BaseId = indexId;
        return Refusal.None;
    }

    /// <summary>Takes a hero away from the building that the hero guards.</summary>
    public Refusal RemoveGuard(int heroId)
    {
        var hero = _player.Heroes.Data.FirstOrDefault(hero => hero.HeroId == heroId);
        if (hero == null || Find(hero.BaseId) == null)
        {
            return Refusal.Unspecified;
        }
        hero.BaseId = 0;
        return Refusal.None;
    }

    /// <summary>Removes a building. Returns why this isn't possible, or <see cref="Refusal.None"/>.</summary>
    public Refusal Demolish(int indexId)
    {
        if (Find(indexId) is not { } building)
        {
            return Refusal.Unspecified;
        }
        if (KindOf(building.BuildingId).WhetherRemove != 1)
        {
            return Refusal.IsFixed;
        }
        if (!IsValidIsland(Buildings.Where(other => other != building)))
        {
            return Refusal.ConditionsNotMet;
        }
        Buildings.Remove(building);
        return Refusal.None;
    }

    /// <summary>Changes a building into a related kind with the same level. Returns why this isn't possible, or <see cref="Refusal.None"/>.</summary>
    public Refusal Change(int indexId, int buildingId, Purse purse)
    {
        if (Find(indexId) is not { } building)
        {
            return Refusal.Unspecified;
        }
        if (building == Core && Features.ArenaTier(_tables, _player) < KindOf(buildingId).ArenaLv)
        {
            return Refusal.ArenaTierTooLow;
        }
        var choice = Table.ChangeInfo.GetValueOrDefault(building.BuildingId)?._List.GetValueOrDefault(building.Level);
        if (choice == null || !choice.BuildingIdList.Contains(buildingId) || buildingId == building.BuildingId)
        {
            return Refusal.NotUnlocked;
        }
        if (IsLimitReached(buildingId, Buildings.Where(other => other != building)))
        {
            return Refusal.TooMany;
        }
        if (!purse.Pay([.. choice.ChangeCost.Take(1)])) // the client also shows only the first item as the price
        {
            return Refusal.TooExpensive;
        }
        building.BuildingId = buildingId;
        KindLevels[buildingId] = Math.Max(KindLevels.TryGetValue(buildingId, out var level) ? level : 0, building.Level);
        return Refusal.None;
    }

    /// <summary>Whether a building has room at its position, and all buildings are connected.</summary>
    private bool Fits(PlacedBuilding building)
    {
        var grid = CreateGrid();
        // Small buildings are ignored when another building moves, because they move with their host.
        var others = HostsFirst(Buildings.Where(other => other != building && (IsSmallBuilding(building) || !IsSmallBuilding(other))));
        // Small buildings without a host are also ignored, because older islands can have some.
        return others.All(other => PutDown(grid, other) || IsSmallBuilding(other)) &&
            (IsSmallBuilding(building) || grid.CanPlace(new(building.X, building.Y), SizeOf(building))) && // must stand beside other buildings
            PutDown(grid, building) && grid.FindUnconnected() == null;
    }

    /// <summary>Whether all buildings have room and are connected to the core.</summary>
    private bool IsValidIsland(IEnumerable<PlacedBuilding> buildings)
    {
        var grid = CreateGrid();
        return HostsFirst(buildings).All(building => PutDown(grid, building)) && grid.FindUnconnected() == null;
    }

    /// <summary>Returns an empty grid of the size that the core's level allows.</summary>
    private BaseGrid CreateGrid()
    {
        var grid = new BaseGrid();
        grid.SetUsableSize(BaseGrid.SizeAt(Core.Level));
        return grid;
    }

    /// <summary>Places a building on the grid. Returns false if there is no room. Doesn't check whether it is connected to the others.</summary>
    private bool PutDown(BaseGrid grid, PlacedBuilding building)
    {
        var position = new Vector2(building.X, building.Y);
        var size = SizeOf(building);
        var isOnOddCell = building.X % 2 != 0 && building.Y % 2 != 0; // buildings only begin in odd columns and rows
        if (!isOnOddCell)
        {
            return false;
        }
        // Only the room matters here, not the building's state (statue) or level.
        if (IsSmallBuilding(building))
        {
            var hasRoom = grid.CanPlaceOnBuilding(position, size);
            if (hasRoom)
            {
                grid.AddSmallBuilding(new ChildBuilding(building.IndexId, building.BuildingId, (short)building.X, (short)building.Y, statue: 0, Level: 0));
            }
            return hasRoom;
        }
        if (!grid.IsFree(position, size))
        {
            return false;
        }
        grid.PlaceBuilding(building.IndexId, building.BuildingId, building.X, building.Y, statue: 0, level: 0, size, KindOf(building.BuildingId).NoBlock);
        return true;
    }

    /// <summary>Sorts buildings so that small buildings come after their hosts.</summary>
    private IEnumerable<PlacedBuilding> HostsFirst(IEnumerable<PlacedBuilding> buildings) => buildings.OrderBy(IsSmallBuilding);

    /// <summary>Whether a building is of a kind that stands on another building, its host.</summary>
    private bool IsSmallBuilding(PlacedBuilding building) => Construction.IsSmallBuilding(KindOf(building.BuildingId));

    /// <summary>Whether a small building stands on another building.</summary>
    private bool IsOn(PlacedBuilding building, PlacedBuilding host)
    {
        var size = SizeOf(host);
        return IsSmallBuilding(building) && !IsSmallBuilding(host) &&
            building.X >= host.X && building.X < host.X + size.X && building.Y >= host.Y && building.Y < host.Y + size.Y;
    }

    private Vector2 SizeOf(PlacedBuilding building) => new(KindOf(building.BuildingId).Width, KindOf(building.BuildingId).Height);

    /// <summary>Whether these buildings already include as many of a kind as the island may have.</summary>
    private bool IsLimitReached(int buildingId, IEnumerable<PlacedBuilding> buildings) =>
        buildings.Count(building => LimitGroupOf(building.BuildingId) == LimitGroupOf(buildingId)) >= LimitOf(buildingId);

    /// <summary>Returns an id that is equal for kinds that share a limit.</summary>
    private int LimitGroupOf(int buildingId) => KindOf(buildingId).ChangeType == Construction.HeroCamp ? Construction.HeroCamp : buildingId;

    /// <summary>Returns how many buildings of a kind the island can have.</summary>
    private int LimitOf(int buildingId) => Construction.AllowedAt(Table, LimitGroupOf(buildingId), Core.Level);
}
