using Assets.Scripts.Sys.Guild;
using Vantor.Controller.Sound;
using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Sys.Building;

namespace Vantor.Game.Alliance;

/// <summary>
/// The player's hand on his guild's territory. A tap only chooses a building; a finger that rests on one lifts it. Then it floats
/// until a tap beside it puts it down.
/// </summary>
internal sealed class AllianceBuildingMove(AllianceCreateView view, SceneObject scope) : MapLayoutBuildingMove(view, scope)
{
    private readonly AllianceCreateView _view = view;

    protected override double TapSeconds => 0.2;

    private GuildBuildingMsg Messages => _view.Messages;

    public override bool GetcreateBuilding() => _view.IsPlacing;

    /// <summary>The chosen building has no buttons any more.</summary>
    public void UnCheckShader()
    {
        if (!IsMove)
        {
            HideRange();
            selectGo = null;
        }
    }

    protected override bool IsFixed(MapGridData building) => building.buildingID == GuildBuildingSys.CoreCrystaId;

    protected override void Tap(SceneObject building)
    {
        if (Ground.RecordOf(StandingBuilding.IdOf(building)) is { } record)
        {
            Choose(building, record);
        }
    }

    protected override void OnPressed(SceneObject thing)
    {
        if (thing != selectGo && StandingBuilding.IdOf(thing) != StandingBuilding.None)
        {
            Forget();
        }
    }

    /// <summary>A touch beside a new building gives it up.</summary>
    protected override void OnTappedAside()
    {
        Messages.Send_UnCreateBuilding_Msg();
        _view.ConfirmBuilding(create: false);
    }

    protected override void PutDownFor(SceneObject? next) => DownMove();

    /// <summary>It already looks as if it were lifted.</summary>
    protected override void OnResting(int severID, bool isResting)
    {
        if (StandingBuilding.Find(mapObj, severID) is var building && building != null)
        {
            Buildings.SetAnim(building, isResting ? 1 : 0);
        }
        Messages.Send_MobileProgress_Msg(isResting, severID);
    }

    protected override void OnChosen(SceneObject building, MapGridData record, bool isLifted)
    {
        if (!isLifted)
        {
            Messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, GuildBuildingMsg.Selected, true);
        }
    }

    protected override void OnLifted(SceneObject building, MapGridData record)
    {
        SoundController.singleton.MoveBuilding(record.buildingID);
        if (record.SeverID != AllianceCreateView.New)
        {
            Messages.Send_UnCheck_Msg(record.SeverID);
            Messages.Send_StartMoveBuilding_Msg(record.SeverID);
        }
    }

    protected override void OnLetGo(MapGridData record, bool isFitting)
    {
        if (_view.IsPlacing)
        {
            Messages.Send_CreateMoveBuilding_Msg(record.buildingID, record.posX, record.posY, isFitting);
        }
    }

    /// <summary>Nobody hears of one that has gone back to where it was.</summary>
    protected override void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] moved, bool isAccepted, bool isQuiet)
    {
        ClearLand();
        SoundController.singleton.PlaceBuilding(record.buildingID);
        if (isAccepted && record.SeverID != AllianceCreateView.New)
        {
            Messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, GuildBuildingMsg.Moved, true);
        }
        Forget();
    }

    protected override void OnApart(MapGridData record)
    {
        if (record.SeverID != AllianceCreateView.New) // that one shows it while it waits
        {
            Toast(BuildingSys.Apart);
        }
    }

    protected override void OnForgotten(int severID) => Messages.Send_UnCheck_Msg(severID);
}
