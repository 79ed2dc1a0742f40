namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapView
{
    /// <summary>Removes all buildings, and everything at the edge of the island.</summary>
    public void EmptyBuilding()
    {
        _buildingMove.DownMove(true, false);
        RemoveObjects();
        _mapData.EmptyInteriorGrid();
        CreateScopes();
    }

    public bool ContainTipPosDic(int serverId) => _tips.oldTipPosDic.ContainsKey(serverId);

    public Vector2 showTipPosDic(int serverId) => _tips.oldTipPosDic.GetValueOrDefault(serverId);

    public void AddTipPosDic(int serverId, Vector2 pos) => _tips.oldTipPosDic[serverId] = pos;

    public void CloseGuideMoveBuilding() => _buildingMove.CloseGuideMoveBuilding();

    /// <summary>Returns the parent of all buildings, turned as on the world map; null if there is none.</summary>
    public SceneObject? GetHome()
    {
        if (mapObj != null)
        {
            GetCenter(mapObj.Transform);
            mapObj.Transform.EulerAngles = new Vector3(0, 135, 0);
        }
        return mapObj;
    }
}
