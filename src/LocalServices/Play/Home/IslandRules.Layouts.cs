using BuildingMsg;
using Vantor.Sys.Building;

namespace Vantor.LocalServices;

/// <content>
/// The part of the island's rules for saved layouts, numbered from 1. The layout in use is updated when it is needed, see <see cref="UpdateCurrentLayout"/>.
/// When the player changes to another layout, the buildings get new indexes, in the order of that layout. The client numbers them in the same way.
/// </content>
internal sealed partial class IslandRules
{
    private const int _layoutCount = 3;

    private bool IsUpgrading => Buildings.Exists(building => building.DoneAt > 0);

    private LAYOUT_INFO CurrentLayout => LayoutOf(_player.Layouts.UsingLayoutIdx)!;

    /// <summary>
    /// Writes the island's buildings and their guards into the layout in use. To be called before the layouts are sent, and before one is used or copied.
    /// </summary>
    public void UpdateCurrentLayout()
    {
        var guards = _player.Heroes.Data.Where(static hero => hero.BaseId > 0).ToLookup(static hero => hero.BaseId, static hero => hero.HeroId);
        var entries = CurrentLayout.Data;
        entries.Clear();
        entries.Add(Buildings.Select(building => new LAYOUT_DATA
        {
            IndexID = (uint)building.IndexId,
            BuildingId = building.BuildingId,
            PosX = building.X,
            PosY = building.Y,
            HeroId = guards[building.IndexId].FirstOrDefault(),
        }));
    }

    /// <summary>Changes the island to a saved layout. Returns why this isn't possible, or <see cref="Refusal.None"/>.</summary>
    public Refusal UseLayout(uint number)
    {
        UpdateCurrentLayout();
        if (LayoutOf(number) is not { Data.Count: > 0 } layout)
        {
            return Refusal.Unspecified;
        }
        if (IsUpgrading)
        {
            return Refusal.Busy;
        }
        if (Check(layout) is not Refusal.None and var refusal)
        {
            return refusal;
        }
        _player.Layouts.UsingLayoutIdx = number;
        Rebuild();
        return Refusal.None;
    }

    /// <summary>Saves a layout, and changes the island if this layout is in use. Corrects wrong indexes and heroes in the layout.</summary>
    public Refusal SaveLayout(LAYOUT_INFO layout)
    {
        if (LayoutOf(layout.LayoutIdx) is not { } old)
        {
            return Refusal.Unspecified;
        }
        if (old == CurrentLayout && IsUpgrading)
        {
            return Refusal.Busy;
        }
        if (Check(layout) is not Refusal.None and var refusal)
        {
            return refusal;
        }
        NumberBuildings(layout);
        old.Data.Clear();
        old.Data.Add(layout.Data.Clone());
        if (old == CurrentLayout)
        {
            Rebuild();
        }
        return Refusal.None;
    }

    /// <summary>Replaces a layout by a copy of another one.</summary>
    public Refusal CopyLayout(uint from, uint to)
    {
        UpdateCurrentLayout();
        if (LayoutOf(from) is not { Data.Count: > 0 } source || from == to)
        {
            return Refusal.Unspecified;
        }
        var copy = source.Clone();
        copy.LayoutIdx = to;
        return SaveLayout(copy);
    }

    /// <summary>Returns the layout with a number, or null if there is no such number. First adds empty layouts if the player has fewer than three.</summary>
    private LAYOUT_INFO? LayoutOf(uint number)
    {
        var layouts = _player.Layouts.Data;
        for (var missing = (uint)layouts.Count + 1; missing <= _layoutCount; missing++)
        {
            layouts.Add(new LAYOUT_INFO { LayoutIdx = missing });
        }
        return layouts.FirstOrDefault(layout => layout.LayoutIdx == number);
    }

    /// <summary>Returns why a layout isn't allowed, or <see cref="Refusal.None"/>.</summary>
    private Refusal Check(LAYOUT_INFO layout)
    {
        var kinds = layout.Data.Select(entry => entry.BuildingId).ToList();
        if (!kinds.TrueForAll(KindLevels.ContainsKey))
        {
            return Refusal.NotUnlocked;
        }
        if (!FixedKinds(kinds).SequenceEqual(FixedKinds(Buildings.Select(building => building.BuildingId))))
        {
            return Refusal.IsFixed;
        }
        var hasTooManyOfAKind = kinds.Where(kind => KindOf(kind).WhetherBuild == 1).GroupBy(LimitGroupOf).Any(group => group.Count() > LimitOf(group.Key));
        if (kinds.Count > Limits.HomeBuNum || hasTooManyOfAKind)
        {
            return Refusal.TooMany;
        }
        var core = layout.Data.First(entry => IsCore(entry.BuildingId));
        var isValid = (core.PosX, core.PosY) == (Core.X, Core.Y) && IsValidIsland(layout.Data.Select((entry, i) => new PlacedBuilding
        {
            IndexId = entry == core ? Core.IndexId : _firstPlacedIndex + i,
            BuildingId = entry.BuildingId,
            X = entry.PosX,
            Y = entry.PosY,
        }));
        return isValid ? Refusal.None : Refusal.NoRoom;
    }

    /// <summary>Sets the indexes of a layout's buildings. If a hero guards several buildings, removes the hero from all but the first.</summary>
    private void NumberBuildings(LAYOUT_INFO layout)
    {
        var next = (uint)_firstPlacedIndex;
        var heroes = _player.Heroes.Data.Select(hero => hero.HeroId).ToHashSet();
        foreach (var entry in layout.Data)
        {
            entry.IndexID = IsFixed(entry.BuildingId) ? (uint)Buildings.First(building => KindWithoutLook(building.BuildingId) == KindWithoutLook(entry.BuildingId)).IndexId : next++;
            entry.HeroId = heroes.Remove(entry.HeroId) ? entry.HeroId : 0;
        }
    }

    /// <summary>Changes the island to the layout in use.</summary>
    private void Rebuild()
    {
        var layout = CurrentLayout;
        NumberBuildings(layout);
        var assigned = LayoutMatch.Assign(Table, layout.Data.Select(static entry => entry.BuildingId), Buildings, static building => (building.IndexId, building.BuildingId));
        // Whether each hero camp's flag is raised, by the camp's old index. The layout editor shows the range of camps with a raised flag.
        var flags = _player.HeroBases.Data.ToDictionary(camp => (int)camp.IndexId, camp => camp.State);
        Buildings.Clear();
        _player.HeroBases.Data.Clear();
        foreach (var (entry, oldBuilding) in layout.Data.Zip(assigned))
        {
            var building = oldBuilding ?? new();
            if (flags.TryGetValue(building.IndexId, out var flag))
            {
                _player.HeroBases.Data.Add(new HEROBASE_INFO { IndexId = entry.IndexID, State = flag });
            }
            building.IndexId = (int)entry.IndexID;
            building.BuildingId = entry.BuildingId;
            building.Level = KindLevels[entry.BuildingId];
            CopyOriginalLevelOfKind(building);
            building.X = entry.PosX;
            building.Y = entry.PosY;
            Buildings.Add(building);
        }
        RaiseCoreToHighestLevelOfItsLooks();
        foreach (var hero in _player.Heroes.Data)
        {
            hero.BaseId = (int)(layout.Data.FirstOrDefault(entry => entry.HeroId == hero.HeroId)?.IndexID ?? 0);
        }
    }

    /// <summary>
    /// Raises the core to the highest level of all its looks. Each look is a kind of building, with its own level in <see cref="KindLevels"/>.
    /// </summary>
    private void RaiseCoreToHighestLevelOfItsLooks() =>
        KindLevels[Core.BuildingId] = Core.Level = KindLevels.Where(kind => IsCore(kind.Key)).Select(static kind => kind.Value).Append(Core.Level).Max();

    /// <summary>Returns the kinds that can't be removed, sorted so that they can be compared.</summary>
    private IEnumerable<int> FixedKinds(IEnumerable<int> kinds) => kinds.Where(IsFixed).Select(KindWithoutLook).Order();

    private int KindWithoutLook(int buildingId) => Construction.KindWithoutLook(Table, buildingId);

    /// <summary>Whether players can't remove a kind of building from their island.</summary>
    private bool IsFixed(int buildingId) => KindOf(buildingId).WhetherRemove == 0;

    private bool IsCore(int buildingId) => Construction.IsCore(KindOf(buildingId));
}
