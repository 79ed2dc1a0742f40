namespace Vantor.Game.Map;

/// <content>The guild's territory.</content>
public sealed partial class MapData
{
    public MapGridData[,] SetAllianceGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size)
    {
        Cover(GetAllianceGrid(), SeverID, buildingID, x, y, statue, level, size);
        return allianceGrid!;
    }

    public MapGridData[,] SetAllianceGridType(short x, short y, MapGridData building) => TakeAlong(GetAllianceGrid(), x, y, building);

    public MapGridData[,] AllianceBuildingReset(short x, short y, Vector2 size) => Uncover(GetAllianceGrid(), x, y, size);
}
