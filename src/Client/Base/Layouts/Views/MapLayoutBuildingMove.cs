using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>The player's hand on a layout. Only what is saved in the end has to hang together.</summary>
/// <param name="scope">How far one can build. Shown while a building is in hand.</param>
internal class MapLayoutBuildingMove(MapLayoutView view, SceneObject scope) : BuildingHand
{
    private readonly MapLayoutMsg _messages = new();

    protected override BaseGrid Ground => view.Ground;

    protected override BuildingController Buildings => view.Buildings;

    protected override bool LiftsByLongPress => true;

    protected override float TapReach => 30;

    public override bool GetcreateBuilding() => false;

    /// <summary>Chooses a building and lifts it.</summary>
    /// <param name="green">False: it is marked as one that isn't right.</param>
    public void buildingErrorMove(MapGridData gridData, bool green)
    {
        if (!IsMove && StandingBuilding.Find(mapObj, gridData.SeverID) is var building && building != null)
        {
            Take(building);
            if (!green)
            {
                ShowWrong();
            }
        }
    }

    protected override BuildingBaseInfo? InfoOf(int buildingID) => view.InfoOf(buildingID);

    /// <summary>A layout numbers its buildings anew, the core as well.</summary>
    protected override bool IsFixed(MapGridData building) => SchemeMgr.singleton.GetBuildingInfoMgr().IsCenterBuilding(building.buildingID);

    protected override bool MayStand(MapGridData building, Vector2 place, Vector2 size) => view.MayStand(place, size, IsSmall(building));

    protected override void ClearLand() => view.ClearLand(Held);

    protected override void SetMoveScope(bool isShown) => scope.SetActive(isShown);

    protected override void OnChosen(SceneObject building, MapGridData record, bool isLifted) =>
        _messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, BuildingMsg.Selected);

    /// <summary>A tap chooses the building before it lifts it. It clicks twice, which is louder than at home.</summary>
    protected override void Tap(SceneObject building)
    {
        if (Ground.RecordOf(StandingBuilding.IdOf(building)) is not { } record)
        {
            return;
        }
        SoundController.singleton.ClickBuilding(record.buildingID);
        Choose(building, record);
        if (!IsFixed(record))
        {
            Take(building);
        }
    }

    protected override void OnLifted(SceneObject building, MapGridData record)
    {
        SoundController.singleton.MoveBuilding(record.buildingID);
        _messages.Send_MobileProgress_Msg(false, record.SeverID);
    }

    protected override void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] moved, bool isAccepted, bool isQuiet)
    {
        ClearLand();
        SoundController.singleton.PlaceBuilding(record.buildingID);
        if (isAccepted)
        {
            view.SetIsPhto(true);
        }
        Forget();
    }

    /// <summary>
    /// The core stays where it is. A tap on it beside a building in hand only puts that one down.
    /// </summary>
    protected override void PutDownFor(SceneObject? next) =>
        base.PutDownFor(Ground.RecordOf(StandingBuilding.IdOf(next)) is { } record && IsFixed(record) ? null : next);

    protected override void OnForgotten(int severID) => _messages.Send_UnCheck_Msg(severID);
}
