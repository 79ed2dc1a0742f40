namespace Vantor.Game.Map;

/// <summary>What the view of the player's base and that of a fight have in common.</summary>
public partial class MapBase : GObject
{
    /// <summary>The ground.</summary>
    protected SceneObject? SkinObject;

    private readonly Building.BuildingMsg _messages = new();

    /// <summary>A cell in the world.</summary>
    protected Vector2 gridSize = new(BaseGrid.CellSize);

    public Vector2 GetGridSize() => gridSize;

    /// <summary>A template, or null.</summary>
    public SceneObject? abLoadObj(AssetInfo assetInfo) => AssetBundleLoader.GetInstance().SyncLoadAsset(assetInfo) as SceneObject;

    public void UnRegisterSysMessageCallback() => MapSysMessageMgr.GetInstance().UnRegisterSysMessageCallback(this);

    public void Send_CreateMoveBuilding_Msg(int BuildingID, short posX, short posY, bool Result) =>
        _messages.Send_CreateMoveBuilding_Msg(BuildingID, posX, posY, Result);

    public void Send_UnCheck_Msg(int SeverID) => _messages.Send_UnCheck_Msg(SeverID);
}
