using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>The player's hand on a layout, or on the guild's territory. Only what is saved in the end has to hang together.</summary>
/// <param name="scope">How far one can build. Shown while a building is in hand.</param>
internal sealed class MapLayoutBuildingMove(MapLayoutView view, SceneObject scope) : BuildingHand
{
    // Results of SMT_MapLayoutBuilding_MobileProgress.
    public const int Resting = 0;
    public const int Lifted = 1;
    public const int LetGo = 2;

    protected override BaseGrid Ground => MapData.GetInstance().Layout;

    protected override bool LiftsByLongPress => true;

    protected override bool IsKept => view.IsPlacing;

    protected override void OnTappedAside() => view.ConfirmBuilding(create: false);

    protected override BuildingBaseInfo? InfoOf(int buildingID) => view.InfoOf(buildingID);

    protected override bool MayStand(MapGridData building, Vector2 place, Vector2 size) => view.MayStand(place, size, IsSmall(building));

    protected override void ClearLand() => view.ClearLand(Held);

    protected override void SetMoveScope(bool isShown) => scope.SetActive(isShown);

    protected override void OnChosen(SceneObject building, MapGridData record, bool isLifted) =>
        view.Tell(SysMessageTypes.SMT_MapLayoutBuilding_Selected, 0, record.ToMessage());

    protected override void OnLifted(SceneObject building, MapGridData record)
    {
        SoundController.singleton.MoveBuilding(record.buildingID);
        view.Tell(SysMessageTypes.SMT_MapLayoutBuilding_MobileProgress, Lifted, record.SeverID);
    }

    protected override void OnResting(int severID, bool isResting) =>
        view.Tell(SysMessageTypes.SMT_MapLayoutBuilding_MobileProgress, isResting ? Resting : LetGo, severID);

    protected override void OnMoved(MapGridData record, bool isFitting) => view.OnMoved(record, isFitting);

    protected override void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] moved, bool isAccepted, bool isQuiet)
    {
        ClearLand();
        SoundController.singleton.PlaceBuilding(record.buildingID);
        view.OnPlaced(Ground.RecordOf(record.SeverID)!);
        Forget();
    }

    protected override void OnForgotten(int severID) => view.Tell(SysMessageTypes.SMT_MapLayoutBuilding_UnCheck, 0, severID);
}
