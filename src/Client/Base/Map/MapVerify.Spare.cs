namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapVerify
{
    public bool IsConnection(MapGridData mData, MapGridData[,] glLs, int datanum) => GridOf(datanum).ReachesCore(mData);

    /// <summary>Always true. <see cref="IsBuildingConnection"/> checks whether the other buildings stay connected when a building moves.</summary>
    public bool IsConnectionCenterBuilding(Vector2 pos, Vector2 buildingSize) => true;
}
