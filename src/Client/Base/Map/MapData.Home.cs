namespace Vantor.Game.Map;

/// <content>The player's own base, and the building that he has in hand.</content>
public sealed partial class MapData
{
    /// <summary>The building that is being placed or moved.</summary>
    private MapGridData createBuildInfo = new();

    /// <summary>The same as it was before the move.</summary>
    private MapGridData savaBuildingInfo = new();

    private int[] homeborder = [-1, -1, -1, -1];

    private bool DisplayTimeLimitShop;

    /// <summary>Gold has burst out of a building a moment ago.</summary>
    public bool resGoldAnim { get; set; }

    public bool resCrystalAnim { get; set; }

    /// <summary>The operators have events, for which there may be a shop in the base.</summary>
    public void SetDisplayTimeLimitShop(bool isShown) => DisplayTimeLimitShop = isShown;

    public MapGridData? GetHomeCenter() => interiorGrid.homeCenter;

    public MapGridData[,] SetGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size, int NoBlock)
    {
        interiorGrid.Cover(SeverID, buildingID, x, y, statue, level, size, NoBlock);
        return interiorGrid.Cells;
    }

    public MapGridData[,] BuildingReset(short x, short y, Vector2 size)
    {
        interiorGrid.Uncover(x, y, size);
        return interiorGrid.Cells;
    }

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

    public MapGridData[,] SetGridType(short x, short y, MapGridData building)
    {
        interiorGrid.TakeAlong(x, y, building);
        return interiorGrid.Cells;
    }

    public MapGridData[,] SetForm(int x, int y, int form)
    {
        interiorGrid.Cells[x, y].form = form;
        return interiorGrid.Cells;
    }

    public void SetLevelUp(int x, int y, bool isShown) => interiorGrid.Cells[x, y].levelUpStatue = isShown;

    public MapGridData[,] SetState(int x, int y, short statue)
    {
        var cell = interiorGrid.Cells[x, y];
        cell.statue = statue;
        if (createBuildInfo.SeverID == cell.SeverID)
        {
            createBuildInfo.statue = statue;
        }
        return interiorGrid.Cells;
    }

    public void SetBuildingLevel(int SeverID, int x, int y, short level)
    {
        interiorGrid.Cells[x, y].level = level;
        if (SeverID == createBuildInfo.SeverID)
        {
            createBuildInfo.level = level;
        }
    }

    public MapGridData SetCreateBuildingInfo(MapGridData building) => createBuildInfo = building;

    public MapGridData GetCreateBuildInfo() => createBuildInfo;

    public MapGridData GetCreateBuildingInfo() => createBuildInfo;

    /// <summary>The record of a building that is off its cells, in the player's hand, or null. What it says holds again when he puts it down.</summary>
    internal MapGridData? Lifted(int SeverID) => createBuildInfo.SeverID == SeverID && interiorGrid.Find(SeverID)?.SeverID != SeverID ? createBuildInfo : null;

    public void SetBuildingInfo(MapGridData building) => savaBuildingInfo = building;

    public MapGridData[,] AddSubType(int SeverID, int buildingID, short x, short y, short statue, short level)
    {
        interiorGrid.PutOn(new ChildBuilding(SeverID, buildingID, x, y, statue, level));
        return interiorGrid.Cells;
    }

    public ChildBuilding? GetTypebuildingInfo(int x, int y) => interiorGrid.GetTypebuildingInfo(x, y);

    public void InteriorGridMineReset() => interiorGrid.SortChildren();

    public MapGridData[,] SetGlLsHeroInfo(short x, short y, int buildingSeverID, int heroId)
    {
        interiorGrid.Station(x, y, buildingSeverID, heroId);
        return interiorGrid.Cells;
    }

    public MapGridData[,] CloseHeroInfo(short x, short y)
    {
        interiorGrid.Vacate(x, y);
        return interiorGrid.Cells;
    }

    public void RemoveBuildingDic(int SeverID) => interiorGrid.buildingPositionDic.Remove(SeverID);

    public MapGridData? FindBuilding(int SeverID) => interiorGrid.Find(SeverID);

    /// <summary>Measures the box around all buildings for <see cref="GetHomeBorder"/>.</summary>
    public void GetHomeSizeBorder() => homeborder = interiorGrid.Border();

    /// <summary>Least x and y, then the ends of x and y; -1 for all when there is nothing.</summary>
    public int[] GetHomeBorder() => homeborder;
}
