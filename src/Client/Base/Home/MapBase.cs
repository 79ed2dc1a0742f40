using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <summary>What the view of the player's base and that of a fight have in common.</summary>
public class MapBase : GObject
{
    /// <summary>The ground.</summary>
    protected SceneObject? SkinObject;

    /// <summary>Used again for each message: who keeps it, copies it.</summary>
    protected readonly SM_AddBuilding aSM_AddBuilding = new();

    /// <summary>A cell in the world.</summary>
    protected Vector2 gridSize = new(BaseGrid.CellSize);

    public Vector2 GetGridSize() => gridSize;

    /// <summary>A template, or null.</summary>
    public SceneObject? abLoadObj(AssetInfo assetInfo) => AssetBundleLoader.GetInstance().SyncLoadAsset(assetInfo) as SceneObject;

    /// <summary>Moves an object into the middle of what is seen of it, which stays where it is.</summary>
    /// <returns>Where the object is now.</returns>
    public Vector3 GetCenter(Transform tran)
    {
        var renderers = tran.Owner.GetComponentsInChildren<Renderer>();
        if (renderers.Count == 0)
        {
            return tran.Position;
        }
        var bounds = renderers[0].Bounds;
        foreach (var renderer in renderers)
        {
            bounds = bounds.With(renderer.Bounds);
        }
        var way = tran.InverseTransformPoint(bounds.Center);
        for (var i = 0; i < tran.ChildCount; i++)
        {
            tran.Child(i).LocalPosition -= way;
        }
        return tran.Position = bounds.Center;
    }

    public void RegisterSysMessageCallback(SysMessageTypes type, MessageCallback callback) =>
        MapSysMessageMgr.GetInstance().RegisterSysMessageCallback(this, type, callback);

    public void UnRegisterSysMessageCallback() => MapSysMessageMgr.GetInstance().UnRegisterSysMessageCallback(this);

    /// <param name="type">2: the building was chosen. 4: it was put down. Others only fill the record.</param>
    public void Send_Building_Msg(int SeverID, int BuildingID, short Level, short posX, short posY, short statue, short type)
    {
        var building = aSM_AddBuilding;
        building.SeverID = SeverID;
        building.BuildingID = BuildingID;
        building.Level = Level;
        building.posX = posX;
        building.posY = posY;
        building.statue = statue;
        if (type is 2 or 4)
        {
            Send(type == 4 ? SysMessageTypes.SMT_MoveBuilding : SysMessageTypes.SMT_Selected, 0, building);
        }
    }

    /// <summary>Where a spell is held, or that it isn't any more.</summary>
    public void Send_magicPosition_Msg(int clike, Vector3 posGrid, bool cancel) =>
        Send(SysMessageTypes.SMT_magicPos, clike, cancel ? false : posGrid);

    public void Send_CreateMoveBuilding_Msg(int BuildingID, short posX, short posY, bool Result)
    {
        aSM_AddBuilding.BuildingID = BuildingID;
        aSM_AddBuilding.posX = posX;
        aSM_AddBuilding.posY = posY;
        Send(SysMessageTypes.SMT_CreateMoveBuilding, Result ? 0 : 1, aSM_AddBuilding);
    }

    public void Send_UnCheck_Msg(int SeverID) => Send(SysMessageTypes.SMT_UnCheck, 0, SeverID);

    public void Send_MobileProgress_Msg(bool Result, int SeverID) => Send(SysMessageTypes.SMT_MobileProgress, Result ? 0 : 1, SeverID);

    public void Send_StartMoveBuilding_Msg(int SeverID) => Send(SysMessageTypes.SMT_StartMoveBuilding, 0, SeverID);

    public void Send_UnCreateBuilding_Msg() => Send(SysMessageTypes.SMT_UnCreateBuilding, 0, null);

    private static void Send(SysMessageTypes kind, int result, object? data) => SysMessageMgr.GetInstance().SendMessage(kind, result, data);
}
