using Assets.Scripts.Sys.Guild;
using Vantor.Controller.Sound;
using Vantor.Game.Building;
using Vantor.Game.Map;

namespace Vantor.Game.Alliance;

/// <summary>Moves buildings on the territory of the guild (here called an alliance). A tap selects a building, a long press lifts it.</summary>
internal sealed class AllianceBuildingMove(AllianceCreateView view, SceneObject buildAreaMarks) : MapLayoutBuildingMove(view, buildAreaMarks)
{
    private readonly AllianceCreateView _view = view;

    /// <summary>Maximum seconds that a touch may last to count as a tap.</summary>
    protected override double TapSeconds => 0.2;

    /// <summary>Tells the screens, not the server, what the player does.</summary>
    private GuildBuildingMsg Messages => _view.Messages;

    /// <summary>Whether the player is placing a new building.</summary>
    public override bool GetcreateBuilding() => _view.IsPlacing;

    /// <summary>Deselects the selected building, unless the player holds it. The building's buttons stay.</summary>
    public void UnCheckShader()
    {
        if (!IsMove)
        {
            HideSelectionMarks();
            selectGo = null;
        }
    }

    /// <summary>Whether the building can't be moved. Only the core can't.</summary>
    protected override bool IsFixed(MapGridData building) => building.buildingID == GuildBuildingSys.CoreCrystaId;

    protected override void Tap(SceneObject building)
    {
        if (Grid.GetBuildingCopy(BuildingIdentity.GetId(building)) is { } record)
        {
            Select(building, record);
        }
    }

    /// <summary>Deselects the building when a touch begins on another building.</summary>
    protected override void OnPressed(SceneObject thing)
    {
        if (thing != selectGo && BuildingIdentity.GetId(thing) != BuildingIdentity.None)
        {
            Deselect();
        }
    }

    /// <summary>Cancels a new building when the player taps beside it.</summary>
    protected override void OnTappedBeside()
    {
        Messages.Send_UnCreateBuilding_Msg();
        _view.ConfirmBuilding(create: false);
    }

    /// <summary>Puts down the held building after a tap beside it. A tapped building is selected, but not lifted, because that takes a long press here.</summary>
    protected override void PutDownAfterTap(SceneObject? tapped)
    {
        DownMove();
        BuildingUpMove();
    }

    /// <summary>Makes the building look lifted while a finger rests on it, shortly before it is really lifted.</summary>
    protected override void OnResting(int severID, bool isResting)
    {
        if (BuildingIdentity.Find(mapObj, severID) is var building && building != null)
        {
            Buildings.SetAnim(building, isResting ? 1 : 0); // 1 lifts the model, 0 lowers it
            if (!isResting && !CameraMove.GetIsSelect()) // the touch has begun to move the camera
            {
                Buildings.addMoveEffect(building);
            }
        }
        Messages.Send_MobileProgress_Msg(isResting, severID);
    }

    protected override void OnSelected(SceneObject building, MapGridData record, bool isLifted)
    {
        if (!isLifted)
        {
            Buildings.GetClikeBuilding(building, isAuto: false); // shows a frame around the building
            Messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, GuildBuildingMsg.Selected, Result: true);
        }
    }

    protected override void OnLifted(SceneObject building, MapGridData record)
    {
        SoundController.singleton.MoveBuilding(record.buildingID);
        if (record.SeverID != AllianceCreateView.NewBuildingId)
        {
            Messages.Send_UnCheck_Msg(record.SeverID);
            Messages.Send_StartMoveBuilding_Msg(record.SeverID);
        }
    }

    protected override void OnDragEnded(MapGridData record, bool isFitting)
    {
        if (_view.IsPlacing)
        {
            Messages.Send_CreateMoveBuilding_Msg(record.buildingID, record.posX, record.posY, isFitting);
        }
    }

    protected override void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] buildingsOnTop, bool keepsNewPlace, bool skipsMessage)
    {
        UpdatePlants(); // hides the plants below buildings
        SoundController.singleton.PlaceBuilding(record.buildingID);
        if (!skipsMessage) // otherwise, the building is about to be removed
        {
            Buildings.addMoveEffect(building); // shows dust
        }
        if (keepsNewPlace && record.SeverID != AllianceCreateView.NewBuildingId)
        {
            Messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, GuildBuildingMsg.Moved, Result: true); // true: the building fits there
        }
        Deselect();
    }

    protected override void OnPlaceRefused(MapGridData record, int reasonText)
    {
        if (record.SeverID != AllianceCreateView.NewBuildingId) // for a new building, the button that confirms its place is grey instead
        {
            base.OnPlaceRefused(record, reasonText);
        }
    }

    protected override void OnDeselected(int severID) => Messages.Send_UnCheck_Msg(severID);
}
