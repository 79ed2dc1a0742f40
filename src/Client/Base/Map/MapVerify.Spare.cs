namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapVerify
{
    public bool IsConnection(MapGridData mData, MapGridData[,] glLs, int datanum) => GroundOf(datanum).ReachesCore(mData);
}
