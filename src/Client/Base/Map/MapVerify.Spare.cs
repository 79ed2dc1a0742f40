namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapVerify
{
    public bool IsConnection(MapGridData mData, MapGridData[,] glLs, int datanum) => GroundOf(datanum).ReachesCore(mData);

    /// <summary>Always true: a place is never refused for this. <see cref="IsBuildingConnection"/> checks what a building leaves behind.</summary>
    public bool IsConnectionCenterBuilding(Vector2 pos, Vector2 buildingSize) => true;
}
