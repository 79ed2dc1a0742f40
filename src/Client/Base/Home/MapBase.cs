namespace Vantor.Game.Map;

/// <summary>What the view of the player's base and that of a fight have in common.</summary>
public class MapBase : GObject
{
    /// <summary>The ground.</summary>
    protected SceneObject? SkinObject;

    private readonly Building.BuildingMsg _messages = new();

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

    /// <summary>Where a spell is held, or that it isn't any more.</summary>
    public void Send_magicPosition_Msg(int clike, Vector3 posGrid, bool cancel) =>
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_magicPos, clike, cancel ? false : posGrid);

    public void Send_Building_Msg(int SeverID, int BuildingID, short Level, short posX, short posY, short statue, short type) =>
        _messages.Send_Building_Msg(SeverID, BuildingID, Level, posX, posY, statue, type, true);

    public void Send_CreateMoveBuilding_Msg(int BuildingID, short posX, short posY, bool Result) =>
        _messages.Send_CreateMoveBuilding_Msg(BuildingID, posX, posY, Result);

    public void Send_UnCheck_Msg(int SeverID) => _messages.Send_UnCheck_Msg(SeverID);

    public void Send_MobileProgress_Msg(bool Result, int SeverID) => _messages.Send_MobileProgress_Msg(Result, SeverID);

    public void Send_StartMoveBuilding_Msg(int SeverID) => _messages.Send_StartMoveBuilding_Msg(SeverID);

    public void Send_UnCreateBuilding_Msg() => _messages.Send_UnCreateBuilding_Msg();
}
