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

    public MapGridData? GetHomeCenter() => Home.Core;

    public MapGridData[,] SetGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size, int NoBlock)
    {
        Home.Cover(SeverID, buildingID, x, y, statue, level, size, NoBlock);
        return Home.Cells;
    }

    public MapGridData[,] BuildingReset(short x, short y, Vector2 size)
    {
        Home.Uncover(x, y, size);
        return Home.Cells;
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
        Home.TakeAlong(x, y, building);
        return Home.Cells;
    }

    public MapGridData[,] SetForm(int x, int y, int form)
    {
        Home.Cells[x, y].form = form;
        return Home.Cells;
    }

    public void SetLevelUp(int x, int y, bool isShown) => Home.Cells[x, y].levelUpStatue = isShown;

    public MapGridData[,] SetState(int x, int y, short statue)
    {
        var cell = Home.Cells[x, y];
        cell.statue = statue;
        if (createBuildInfo.SeverID == cell.SeverID)
        {
            createBuildInfo.statue = statue;
        }
        return Home.Cells;
    }

    public void SetBuildingLevel(int SeverID, int x, int y, short level)
    {
        Home.Cells[x, y].level = level;
        if (SeverID == createBuildInfo.SeverID)
        {
            createBuildInfo.level = level;
        }
    }

    public MapGridData SetCreateBuildingInfo(MapGridData building) => createBuildInfo = building;

    public MapGridData GetCreateBuildInfo() => createBuildInfo;

    public MapGridData GetCreateBuildingInfo() => createBuildInfo;

    /// <summary>The record of a building that is off its cells, in the player's hand, or null. What it says holds again when he puts it down.</summary>
    internal MapGridData? Lifted(int SeverID) => createBuildInfo.SeverID == SeverID && Home.Find(SeverID)?.SeverID != SeverID ? createBuildInfo : null;

    public void SetBuildingInfo(MapGridData building) => savaBuildingInfo = building;

    public MapGridData[,] AddSubType(int SeverID, int buildingID, short x, short y, short statue, short level)
    {
        Home.PutOn(new ChildBuilding(SeverID, buildingID, x, y, statue, level));
        return Home.Cells;
    }

    public ChildBuilding? GetSubType(int x, int y) => Home.ChildAt(x, y);

    public void InteriorGridMineReset() => Home.SortChildren();

    public MapGridData[,] SetGlLsHeroInfo(short x, short y, int buildingSeverID, int heroId)
    {
        Home.Station(x, y, buildingSeverID, heroId);
        return Home.Cells;
    }

    public MapGridData[,] CloseHeroInfo(short x, short y)
    {
        Home.Vacate(x, y);
        return Home.Cells;
    }

    public void RemoveBuildingDic(int SeverID) => Home.Places.Remove(SeverID);

    public MapGridData? FindBuilding(int SeverID) => Home.Find(SeverID);

    /// <summary>Measures the box around all buildings for <see cref="GetHomeBorder"/>.</summary>
    public void GetHomeSizeBorder() => homeborder = Home.Border();

    /// <summary>Least x and y, then the ends of x and y; -1 for all when there is nothing.</summary>
    public int[] GetHomeBorder() => homeborder;
}
