using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>The player's hand on a layout, or on the guild's territory. Only what is saved in the end has to hang together.</summary>
/// <param name="scope">How far one can build. Shown while a building is in hand.</param>
internal sealed class MapLayoutBuildingMove(MapLayoutView view, SceneObject scope) : BuildingHand
{
    protected override BaseGrid Ground => MapData.GetInstance().Layout;

    protected override BuildingController Buildings => MapLayoutBuilding.GetInstance();

    protected override bool LiftsByLongPress => true;

    protected override float TapReach => 30;

    public override bool GetcreateBuilding() => view.IsPlacing;

    /// <summary>Chooses a building and lifts it.</summary>
    /// <param name="green">False: it is marked as one that isn't right.</param>
    public void buildingErrorMove(MapGridData gridData, bool green)
    {
        if (!IsMove && StandingBuilding.Find(Panel, gridData.SeverID) is var building && building != null)
        {
            Take(building);
            if (!green)
            {
                ShowWrong();
            }
        }
    }

    protected override void OnTappedAside() => view.ConfirmBuilding(create: false);

    protected override BuildingBaseInfo? InfoOf(int buildingID) => view.InfoOf(buildingID);

    protected override bool MayStand(MapGridData building, Vector2 place, Vector2 size) => view.MayStand(place, size, IsSmall(building));

    protected override void ClearLand() => view.ClearLand(Held);

    protected override void SetMoveScope(bool isShown) => scope.SetActive(isShown);

    protected override void OnChosen(SceneObject building, MapGridData record, bool isLifted) =>
        view.Messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, BuildingMsg.Selected);

    protected override void OnLifted(SceneObject building, MapGridData record)
    {
        SoundController.singleton.MoveBuilding(record.buildingID);
        view.Messages.Send_MobileProgress_Msg(false, record.SeverID);
        view.OnLifted(record.SeverID);
    }

    protected override void OnResting(int severID, bool isResting) => view.Messages.Send_MobileProgress_Msg(isResting, severID);

    protected override void OnMoved(MapGridData record, bool isFitting) => view.OnMoved(record, isFitting);

    protected override void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] moved, bool isAccepted, bool isQuiet)
    {
        ClearLand();
        SoundController.singleton.PlaceBuilding(record.buildingID);
        view.SetIsPhto(true);
        view.OnPlaced(Ground.RecordOf(record.SeverID)!);
        Forget();
    }

    /// <summary>
    /// The core stays where it is. A tap on it beside a building in hand only puts that one down.
    /// </summary>
    protected override void PutDownFor(SceneObject? next) => base.PutDownFor(StandingBuilding.IdOf(next) == BaseGrid.CoreId ? null : next);

    protected override void OnForgotten(int severID) => view.Messages.Send_UnCheck_Msg(severID);
}
