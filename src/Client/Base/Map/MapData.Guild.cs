namespace Vantor.Game.Map;

/// <content>The guild's territory.</content>
public sealed partial class MapData
{
    public MapGridData[,] SetAllianceGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size)
    {
        Territory.Cover(SeverID, buildingID, x, y, statue, level, size, 0);
        return Territory.Cells;
    }

    public MapGridData[,] SetAllianceGridType(short x, short y, MapGridData building)
    {
        Territory.TakeAlong(x, y, building);
        return Territory.Cells;
    }

    public MapGridData[,] AllianceBuildingReset(short x, short y, Vector2 size)
    {
        Territory.Uncover(x, y, size);
        return Territory.Cells;
    }
}
