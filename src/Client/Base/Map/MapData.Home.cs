namespace Vantor.Game.Map;

/// <content>The player's own base: which cells a building covers, what stands on it, and who lives in it.</content>
public sealed partial class MapData
{
    private readonly Dictionary<int, string> buildingPositionDic = [];
    private readonly Dictionary<int, int[]> heroDataDic = [];

    /// <summary>The building that is being placed or moved.</summary>
    private MapGridData createBuildInfo = new();

    /// <summary>The same as it was before the move.</summary>
    private MapGridData savaBuildingInfo = new();

    private MapGridData? homeCenter;
    private int[] homeborder = [-1, -1, -1, -1];

    /// <summary>The core's first cell, once there is one.</summary>
    public MapGridData? GetHomeCenter() => homeCenter;

    /// <summary>Puts a building on its cells. What else they know about an earlier building there is left alone.</summary>
    public MapGridData[,] SetGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size, int NoBlock)
    {
        var anchor = Cover(GetInteriorGrid(), SeverID, buildingID, x, y, statue, level, size);
        buildingPositionDic[SeverID] = anchor.buildingName;
        Block(interiorGrid!, anchor, size, NoBlock, NoBlock + 1);
        if (SeverID == 1)
        {
            homeCenter = anchor;
        }
        return interiorGrid!;
    }

    /// <summary>Takes a building off its cells. Where it stood is forgotten with <see cref="RemoveBuildingDic"/>.</summary>
    public MapGridData[,] BuildingReset(short x, short y, Vector2 size) => Uncover(GetInteriorGrid(), x, y, size);

    /// <summary>Puts the building that was kept before a move back.</summary>
    public MapGridData ResetBuildingGrid()
    {
        var kept = savaBuildingInfo;
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(kept.buildingID) is { } info)
        {
            SetGlLs(kept.SeverID, kept.buildingID, kept.posX, kept.posY, kept.statue, kept.level, new Vector2(info.Width, info.Height), info.NoBlock);
            SetGridType(kept.posX, kept.posY, kept);
        }
        return kept;
    }

    /// <summary>Gives a building's first cell all that it takes along when it moves.</summary>
    public MapGridData[,] SetGridType(short x, short y, MapGridData building) => TakeAlong(GetInteriorGrid(), x, y, building);

    public MapGridData[,] SetForm(int x, int y, int form)
    {
        GetInteriorGrid()[x, y].form = form;
        return interiorGrid!;
    }

    public void SetLevelUp(int x, int y, bool isShown) => GetInteriorGrid()[x, y].levelUpStatue = isShown;

    public MapGridData[,] SetState(int x, int y, short statue)
    {
        var cell = GetInteriorGrid()[x, y];
        cell.statue = statue;
        if (createBuildInfo.SeverID == cell.SeverID)
        {
            createBuildInfo.statue = statue;
        }
        return interiorGrid!;
    }

    public void SetBuildingLevel(int SeverID, int x, int y, short level)
    {
        var cell = GetInteriorGrid()[x, y];
        cell.level = level;
        if (SeverID == createBuildInfo.SeverID)
        {
            createBuildInfo.level = level;
        }
        if (SeverID == 1)
        {
            homeCenter = cell;
        }
    }

    public MapGridData SetCreateBuildingInfo(MapGridData building) => createBuildInfo = building;

    public MapGridData GetCreateBuildInfo() => createBuildInfo;

    public MapGridData GetCreateBuildingInfo() => createBuildInfo;

    public void SetBuildingInfo(MapGridData building) => savaBuildingInfo = building;

    /// <summary>Lists a small building on the one below it, or on the core where there is none.</summary>
    public MapGridData[,] AddSubType(int SeverID, int buildingID, short x, short y, short statue, short level)
    {
        var grid = GetInteriorGrid();
        if (showBuildingDic(SeverID) != GridName.Of(x, y))
        {
            buildingPositionDic[SeverID] = GridName.Of(x, y);
            List(HostOf(grid, x, y), new ChildBuilding(SeverID, buildingID, x, y, statue, level));
        }
        return grid;
    }

    /// <summary>Takes a small building off the one at (x, y).</summary>
    public MapGridData[,] RemoveSubType(ChildBuilding child, int x, int y)
    {
        if (Unlist(GetInteriorGrid()[x, y], child.SeverID))
        {
            buildingPositionDic.Remove(child.SeverID);
        }
        return interiorGrid!;
    }

    /// <summary>The small building whose own cell is (x, y).</summary>
    public ChildBuilding? GetSubType(int x, int y) => ChildAt(GetInteriorGrid(), x, y);

    /// <summary>Small buildings that are listed on the core only because nothing stood below them go to what stands there now.</summary>
    public void InteriorGridMineReset()
    {
        foreach (var child in GetInteriorGrid()[CenterCell, CenterCell].childBuilding)
        {
            if (!ReferenceEquals(HostOf(interiorGrid!, child.posX, child.posY), interiorGrid![CenterCell, CenterCell]))
            {
                RemoveSubType(child, CenterCell, CenterCell);
                AddSubType(child.SeverID, child.BuildingID, child.posX, child.posY, child.statue, child.Level);
            }
        }
    }

    /// <summary>Someone more lives in the building at (x, y).</summary>
    public MapGridData[,] SetGlLsHeroInfo(short x, short y, int buildingSeverID, int heroId)
    {
        Garrison(GetInteriorGrid()[x, y], heroDataDic, buildingSeverID, heroId);
        return interiorGrid!;
    }

    /// <summary>Nobody lives there any more.</summary>
    public MapGridData[,] CloseHeroInfo(short x, short y)
    {
        Vacate(GetInteriorGrid()[x, y], heroDataDic);
        return interiorGrid!;
    }

    public void AddbuildingPosition(int SeverID, string name) => buildingPositionDic[SeverID] = name;

    public bool ContainBuildingDic(int SeverID) => buildingPositionDic.ContainsKey(SeverID);

    public void RemoveBuildingDic(int SeverID) => buildingPositionDic.Remove(SeverID);

    /// <summary>"x,y" of a building's first cell, or null.</summary>
    public string? showBuildingDic(int SeverID) => buildingPositionDic.GetValueOrDefault(SeverID);

    public int showBuildingDicLen() => buildingPositionDic.Count;

    /// <summary>A building's first cell, or null.</summary>
    public MapGridData? FindBuilding(int SeverID) =>
        GridName.TryRead(showBuildingDic(SeverID), out var x, out var y) ? GetInteriorGrid()[x, y] : null;

    /// <summary>Where a building stands; (-1, -1) when it doesn't.</summary>
    public Vector2 GetIndexIsSever(int SeverID) => GridName.TryRead(showBuildingDic(SeverID), out var x, out var y) ? new(x, y) : new(-1);

    public void AddheroData(int SeverID, int[] heroes) => heroDataDic[SeverID] = heroes;

    public bool ContainheroDataDic(int SeverID) => heroDataDic.ContainsKey(SeverID);

    public void RemoveHeroDataDic(int SeverID) => heroDataDic.Remove(SeverID);

    /// <summary>Who lives in a building, or null.</summary>
    public int[]? showHeroDataDic(int SeverID) => heroDataDic.GetValueOrDefault(SeverID);

    /// <summary>Measures the box around all buildings for <see cref="GetHomeBorder"/>.</summary>
    public void GetHomeSizeBorder()
    {
        var border = new GridBorder();
        foreach (var name in buildingPositionDic.Values)
        {
            if (GridName.TryRead(name, out var x, out var y))
            {
                border.Add(x, y, GetInteriorGrid()[x, y].buildingSize);
            }
        }
        homeborder = border.ToArray();
    }

    /// <summary>Least x and y, then the ends of x and y; -1 for all when there is nothing.</summary>
    public int[] GetHomeBorder() => homeborder;
}
