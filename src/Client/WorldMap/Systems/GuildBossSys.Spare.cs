using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Sys.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildBossSys
{
    /// <summary>A home on the map sets out on this way.</summary>
    public void OnReceiveMovePathData(PathData path)
    {
        WorldMapSystem.LogWarning("接收到寻路响应 OnReceiveMovePathData: 路径点:{0}", path.points.Count);
        (mHomeLayerLogic.GetUnitLogic(EUnitType.Home, path.unitId) as HomeLogic)?.BeginMoveFollowPath(path);
    }
}
