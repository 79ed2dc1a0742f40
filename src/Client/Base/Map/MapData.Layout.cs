namespace Vantor.Game.Map;

/// <content>Layouts and visited bases.</content>
public sealed partial class MapData
{
    /// <summary>Puts a building on its cells. One that also stands in the player's base keeps the mark that it can rise.</summary>
    public MapGridData[,] SetMapLayoutGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size, int NoBlock)
    {
        var anchor = Layout.Cover(SeverID, buildingID, x, y, statue, level, size, NoBlock);
        anchor.levelUpStatue = Home.Find(SeverID)?.levelUpStatue ?? anchor.levelUpStatue;
        return Layout.Cells;
    }

    public MapGridData[,] SetMapLayoutForm(int x, int y, int form)
    {
        Layout.Cells[x, y].form = form;
        return Layout.Cells;
    }

    public MapGridData[,] AddMapLayoutGridSubType(int SeverID, int buildingID, short x, short y, short statue, short level)
    {
        Layout.PutOn(new ChildBuilding(SeverID, buildingID, x, y, statue, level));
        return Layout.Cells;
    }

    public MapGridData? GetMapLayoutCenter() => Layout.Core;

    public void MapLayoutGridMineReset() => Layout.SortChildren();

    public MapGridData[,] SetMapLayoutGlLsHeroInfo(short x, short y, int buildingSeverID, int heroId)
    {
        Layout.Station(x, y, buildingSeverID, heroId);
        if (createBuildInfo.SeverID == buildingSeverID)
        {
            createBuildInfo.ArmySeverID = buildingSeverID;
            createBuildInfo.heroID = Layout.Garrisons[buildingSeverID];
        }
        return Layout.Cells;
    }

    public MapGridData[,] CloseMapLayoutHeroInfo(short x, short y)
    {
        Layout.Vacate(x, y);
        return Layout.Cells;
    }

    /// <summary>"x,y" of a building's first cell, or "0".</summary>
    public string MapLayoutshowBuildingDic(int SeverID) => Layout.Places.GetValueOrDefault(SeverID, "0");
}
