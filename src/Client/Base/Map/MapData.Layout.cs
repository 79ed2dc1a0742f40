namespace Vantor.Game.Map;

/// <content>
/// Layouts and visited bases. They keep books of their own: what happens here never touches the player's base, although
/// their buildings have the same ids.
/// </content>
public sealed partial class MapData
{
    private readonly Dictionary<int, string> mapLayoutPositionDic = [];
    private readonly Dictionary<int, int[]> mapLayoutHeroDataDic = [];
    private MapGridData? mapLayoutCenter;

    /// <summary>The first cell of the layout's core, once there is one.</summary>
    public MapGridData? GetMapLayoutCenter() => mapLayoutCenter;

    /// <summary>Puts a building on its cells. One that also stands in the player's base keeps the mark that it can rise.</summary>
    public MapGridData[,] SetMapLayoutGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size, int NoBlock)
    {
        var anchor = Cover(GetMapLayoutGrid(), SeverID, buildingID, x, y, statue, level, size);
        mapLayoutPositionDic[SeverID] = anchor.buildingName;
        Block(mapLayoutGrid!, anchor, size, NoBlock, NoBlock + 1);
        if (FindBuilding(SeverID) is { } own)
        {
            anchor.levelUpStatue = own.levelUpStatue;
        }
        if (SeverID == 1)
        {
            mapLayoutCenter = anchor;
        }
        return mapLayoutGrid!;
    }

    public MapGridData[,] SetMapLayoutGridType(short x, short y, MapGridData building) => TakeAlong(GetMapLayoutGrid(), x, y, building);

    public MapGridData[,] SetMapLayoutForm(int x, int y, int form)
    {
        GetMapLayoutGrid()[x, y].form = form;
        return mapLayoutGrid!;
    }

    public MapGridData[,] MapLayoutBuildingReset(short x, short y, Vector2 size) => Uncover(GetMapLayoutGrid(), x, y, size);

    /// <summary>Lists a small building on the one below it, or on the core where there is none. One that is listed there is replaced.</summary>
    public MapGridData[,] AddMapLayoutGridSubType(int SeverID, int buildingID, short x, short y, short statue, short level)
    {
        var host = HostOf(GetMapLayoutGrid(), x, y);
        mapLayoutPositionDic[SeverID] = GridName.Of(x, y);
        List(host, new ChildBuilding(SeverID, buildingID, x, y, statue, level));
        return mapLayoutGrid!;
    }

    public MapGridData[,] RemoveMapLayoutGridSubType(ChildBuilding child, int x, int y)
    {
        Unlist(GetMapLayoutGrid()[x, y], child.SeverID);
        return mapLayoutGrid!;
    }

    /// <summary>The small building whose own cell is (x, y).</summary>
    public ChildBuilding? GetMapLayoutSubType(int x, int y) => ChildAt(GetMapLayoutGrid(), x, y);

    /// <summary><see cref="InteriorGridMineReset"/> for the layout.</summary>
    public void MapLayoutGridMineReset()
    {
        var center = GetMapLayoutGrid()[CenterCell, CenterCell];
        foreach (var child in center.childBuilding)
        {
            if (!ReferenceEquals(HostOf(mapLayoutGrid!, child.posX, child.posY), center))
            {
                RemoveMapLayoutGridSubType(child, CenterCell, CenterCell);
                AddMapLayoutGridSubType(child.SeverID, child.BuildingID, child.posX, child.posY, child.statue, child.Level);
            }
        }
    }

    /// <summary>Someone more lives in the building at (x, y).</summary>
    public MapGridData[,] SetMapLayoutGlLsHeroInfo(short x, short y, int buildingSeverID, int heroId)
    {
        var cell = GetMapLayoutGrid()[x, y];
        Garrison(cell, mapLayoutHeroDataDic, buildingSeverID, heroId);
        if (createBuildInfo.SeverID == cell.ArmySeverID)
        {
            (createBuildInfo.ArmySeverID, createBuildInfo.heroID) = (cell.ArmySeverID, cell.heroID);
        }
        return mapLayoutGrid!;
    }

    public MapGridData[,] CloseMapLayoutHeroInfo(short x, short y)
    {
        Vacate(GetMapLayoutGrid()[x, y], mapLayoutHeroDataDic);
        return mapLayoutGrid!;
    }

    /// <summary>Who lives in a building of the layout, or null.</summary>
    public int[]? showMapLayoutHeroDataDic(int SeverID) => mapLayoutHeroDataDic.GetValueOrDefault(SeverID);

    public void MapLayoutAddbuildingPosition(int SeverID, string name) => mapLayoutPositionDic[SeverID] = name;

    public bool MapLayoutContainBuildingDic(int SeverID) => mapLayoutPositionDic.ContainsKey(SeverID);

    public void RemoveMapLayoutBuildingDic(int SeverID) => mapLayoutPositionDic.Remove(SeverID);

    /// <summary>"x,y" of a building's first cell, or "0".</summary>
    public string MapLayoutshowBuildingDic(int SeverID) => mapLayoutPositionDic.GetValueOrDefault(SeverID, "0");
}
