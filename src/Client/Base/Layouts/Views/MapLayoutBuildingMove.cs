using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>Lets the player move the buildings of a layout. Until the layout is saved, they needn't be connected.</summary>
/// <param name="buildAreaMarks">The marks that show how far the player can build. Visible while a building is lifted.</param>
internal class MapLayoutBuildingMove(MapLayoutView view, SceneObject buildAreaMarks) : BuildingHand
{
    private readonly MapLayoutMsg _messages = new();

    protected override BaseGrid Grid => view.Grid;

    protected override BuildingController Buildings => view.Buildings;

    /// <summary>Always true: not only a tap lifts a building, but also a long press.</summary>
    protected override bool LiftsByLongPress => true;

    /// <summary>Pixels that a touch beside the held building may move and still count as a tap.</summary>
    protected override float TapDistance => 30;

    /// <summary>Always false: the buildings of a layout aren't new.</summary>
    public override bool GetcreateBuilding() => false;

    /// <summary>Selects a building and lifts it.</summary>
    /// <param name="green">False to mark the building as wrongly placed.</param>
    public void buildingErrorMove(MapGridData gridData, bool green)
    {
        if (!IsMove && BuildingIdentity.Find(mapObj, gridData.SeverID) is var building && building != null)
        {
            Lift(building);
            if (!green)
            {
                MarkRed();
            }
        }
    }

    protected override BuildingBaseInfo? InfoOf(int buildingID) => view.InfoOf(buildingID);

    /// <summary>Whether the building is the core, which can't be moved.</summary>
    protected override bool IsFixed(MapGridData building) => SchemeMgr.singleton.GetBuildingInfoMgr().IsCenterBuilding(building.buildingID);

    protected override bool CanPlace(MapGridData building, Vector2 position, Vector2 size) => view.CanPlace(position, size, IsSmall(building));

    protected override void UpdatePlants() => view.UpdatePlants(LiftedArea);

    protected override void SetMoveScope(bool isShown) => buildAreaMarks.SetActive(isShown);

    protected override void OnSelected(SceneObject building, MapGridData record, bool isLifted) =>
        _messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, BuildingMsg.Selected);

    /// <summary>Selects the tapped building, then lifts it if it can be moved.</summary>
    protected override void Tap(SceneObject building)
    {
        if (Grid.GetBuildingCopy(BuildingIdentity.GetId(building)) is not { } record)
        {
            return;
        }
        SoundController.singleton.ClickBuilding(record.buildingID); // played here and by Select, so that it is louder than on the player's island
        Select(building, record);
        if (!IsFixed(record))
        {
            Lift(building);
        }
    }

    protected override void OnLifted(SceneObject building, MapGridData record)
    {
        SoundController.singleton.MoveBuilding(record.buildingID);
        _messages.Send_MobileProgress_Msg(Result: false, record.SeverID); // false doesn't mean a failure, but that the building has been lifted
    }

    protected override void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] buildingsOnTop, bool keepsNewPlace, bool skipsMessage)
    {
        UpdatePlants();
        SoundController.singleton.PlaceBuilding(record.buildingID);
        if (keepsNewPlace)
        {
            view.SetIsPhto(true); // the picture of the layout is out of date
        }
        Deselect();
    }

    /// <summary>Puts down the held building after a tap beside it. Lifts the tapped building, except for the core.</summary>
    /// <param name="tapped">The tapped building; null for none.</param>
    protected override void PutDownAfterTap(SceneObject? tapped)
    {
        var isCore = Grid.GetBuildingCopy(BuildingIdentity.GetId(tapped)) is { } record && IsFixed(record);
        base.PutDownAfterTap(isCore ? null : tapped);
    }

    protected override void OnDeselected(int severID) => _messages.Send_UnCheck_Msg(severID);
}
