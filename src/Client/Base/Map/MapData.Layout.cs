namespace Vantor.Game.Map;

/// <content>Layouts and visited bases.</content>
public sealed partial class MapData
{
    private Dictionary<int, string> mapLayoutPositionDic => mapLayoutGrid.buildingPositionDic;

    /// <summary>Puts a building on its cells. One that also stands in the player's base keeps the mark that it can rise.</summary>
    public MapGridData[,] SetMapLayoutGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size, int NoBlock)
    {
        var anchor = mapLayoutGrid.Cover(SeverID, buildingID, x, y, statue, level, size, NoBlock);
        anchor.levelUpStatue = interiorGrid.Find(SeverID)?.levelUpStatue ?? anchor.levelUpStatue;
        return mapLayoutGrid.Cells;
    }

    public MapGridData[,] SetMapLayoutForm(int x, int y, int form)
    {
        mapLayoutGrid.Cells[x, y].form = form;
        return mapLayoutGrid.Cells;
    }

    public MapGridData[,] AddMapLayoutGridSubType(int SeverID, int buildingID, short x, short y, short statue, short level)
    {
        mapLayoutGrid.PutOn(new ChildBuilding(SeverID, buildingID, x, y, statue, level));
        return mapLayoutGrid.Cells;
    }

    public MapGridData? GetMapLayoutCenter() => mapLayoutGrid.homeCenter;

    public void MapLayoutGridMineReset() => mapLayoutGrid.SortChildren();

    public MapGridData[,] SetMapLayoutGlLsHeroInfo(short x, short y, int buildingSeverID, int heroId)
    {
        mapLayoutGrid.Station(x, y, buildingSeverID, heroId);
        if (createBuildInfo.SeverID == buildingSeverID)
        {
            createBuildInfo.ArmySeverID = buildingSeverID;
            createBuildInfo.heroID = mapLayoutGrid.heroDataDic[buildingSeverID];
        }
        return mapLayoutGrid.Cells;
    }

    public MapGridData[,] CloseMapLayoutHeroInfo(short x, short y)
    {
        mapLayoutGrid.Vacate(x, y);
        return mapLayoutGrid.Cells;
    }

    /// <summary>"x,y" of a building's first cell, or "0".</summary>
    public string MapLayoutshowBuildingDic(int SeverID) => mapLayoutPositionDic.GetValueOrDefault(SeverID, "0");
}
