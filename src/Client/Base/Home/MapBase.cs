namespace Vantor.Game.Map;

/// <summary>Base class for the view of the player's island and the view of a battle.</summary>
public partial class MapBase : GObject
{
    /// <summary>The ground under the buildings.</summary>
    protected SceneObject? SkinObject;

    private readonly Building.BuildingMsg _messages = new();

    /// <summary>Size of a cell, in world units.</summary>
    protected Vector2 gridSize = new(BaseGrid.CellSize);

    /// <summary>Returns the size of a cell, in world units.</summary>
    public Vector2 GetGridSize() => gridSize;

    /// <summary>Loads an object from the assets, as a template for copies. Returns null if the assets don't contain it.</summary>
    public SceneObject? abLoadObj(AssetInfo assetInfo) => AssetBundleLoader.GetInstance().SyncLoadAsset(assetInfo) as SceneObject;

    /// <summary>Ends all bus registrations of this view.</summary>
    public void UnRegisterSysMessageCallback() => MapSysMessageMgr.GetInstance().UnRegisterSysMessageCallback(this);

    /// <summary>Reports on the bus where a new building is, and whether it can stand there.</summary>
    public void Send_CreateMoveBuilding_Msg(int BuildingID, short posX, short posY, bool Result) =>
        _messages.Send_CreateMoveBuilding_Msg(BuildingID, posX, posY, Result);

    /// <summary>Reports on the bus that a building is no longer selected.</summary>
    public void Send_UnCheck_Msg(int SeverID) => _messages.Send_UnCheck_Msg(SeverID);
}
