using GameUtils;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.Building;

namespace Vantor.Game.Building;

/// <summary>
/// Lets players move the buildings of their own island, where all buildings always stay connected. New places
/// are sent to the server. The tutorial can limit this to one building and one place.
/// </summary>
public sealed partial class BuildingMove : BuildingHand
{
    // Numbers of sounds.
    private const int _liftSound = 381;
    private const int _badPlaceSound = 327;

    /// <summary>The text that says that a building can't be moved.</summary>
    private const int _fixedText = 6065;

    private static BuildingMove? _instance;

    private readonly BuildingMsg _messages = new();

    protected override BaseGrid Grid => MapData.GetInstance().interiorGrid;

    protected override float TapDistance => 20;

    protected override int Margin => (BaseGrid.mapSize[^1] - CameraMove.GetMapSize()) / 2; // cells at each edge of the grid that the island hasn't reached yet

    private static MapView View => MapView.GetInstance();

    public static BuildingMove GetInstance()
    {
        if (_instance == null)
        {
            _instance = new BuildingMove();
            ProcessWide.AddReset(static () => _instance = null);
        }
        return _instance;
    }

    /// <summary>Returns the building that was selected last; null for none.</summary>
    public SceneObject? GetselectGo() => selectGo;

    public void SetselectGo(SceneObject? building) => selectGo = building;

    /// <summary>Whether a building is held, lifted or not.</summary>
    public bool GetIsMove() => IsMove;

    /// <summary>Hides the range that is shown around a building, and all frames and links.</summary>
    public void UnFightDistancent() => HideRange();

    /// <summary>
    /// Selects a building and lifts it. Does nothing while the player is placing a building from the list of new buildings. Despite the name,
    /// no error is involved.
    /// </summary>
    /// <param name="lian">Whether all other buildings stay connected without this one. If not, it is held, but not lifted.</param>
    public void buildingErrorMove(MapGridData gridData, bool lian)
    {
        if (!IsPlacingFromList && IsAllowed(gridData) && StandingBuilding.Find(mapObj, gridData.SeverID) is var building && building != null)
        {
            Lift(building, lian);
        }
    }

    /// <summary>Whether all other buildings stay connected without this one. Always true for the lifted building.</summary>
    public bool IsBuildingConnection(int serverId) =>
        (IsLifted && MapData.GetInstance().GetCreateBuildingInfo().SeverID == serverId)
        || (Grid.GetBuildingCopy(serverId) is { } building && CanLift(building));

    protected override BuildingBaseInfo? InfoOf(int buildingID) => SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingID);

    /// <summary>Whether the building can be selected, but not held: the core, and buildings that the tutorial doesn't allow.</summary>
    protected override bool IsFixed(MapGridData building) => base.IsFixed(building) || !IsAllowed(building);

    protected override bool CanLift(MapGridData building) =>
        IsSmall(building) || Grid.StaysConnectedWithout(new Vector2(building.posX, building.posY), SizeOf(building));

    protected override bool CanPlace(MapGridData building, Vector2 position, Vector2 size) =>
        IsAllowedAt(position) && (IsSmall(building) ? Grid.CanPlaceOnBuilding(position, size) : Grid.CanPlace(position, size));

    protected override void ClearLand() => View.ClearLand();

    protected override void SetMoveScope(bool isShown) => View.SetMoveScope(isShown);

    protected override void OnSelected(SceneObject building, MapGridData record, bool isLifted)
    {
        View.SetPlayAudio(isHeard: false); // cancels the delayed sound of the building that was put down before
        if (IsMove && record is { buildingID: Construction.HeroCamp, heroID.Length: > 0 }
            && SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(record.heroID[0]) is { } hero)
        {
            SoundController.singleton.PlaySound(hero.Voice, building);
        }
        if (!isLifted)
        {
            Buildings.GetClikeBuilding(building, isAuto: false); // shows a frame around the building
        }
        _messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, BuildingMsg.Selected, Result: true);
        if (isLifted)
        {
            SoundController.singleton.PlaySound(_liftSound, building);
            _messages.Send_MobileProgress_Msg(Result: false, record.SeverID); // tells the screens that the building has been lifted
        }
    }

    /// <summary>Plays the sound of a tap on a building. While the tutorial asks for one building, only that one and the core have a sound.</summary>
    protected override void PlayTapSound(MapGridData building)
    {
        if (base.IsFixed(building) || IsAllowed(building))
        {
            base.PlayTapSound(building);
        }
    }

    protected override void Tap(SceneObject building)
    {
        base.Tap(building);
        if (!IsMove) // the building was only selected, see IsFixed
        {
            MapData.GetInstance().SetCreateBuildingInfo(new MapGridData { SeverID = 0 }); // 0 stands for no building
        }
    }

    /// <summary>Plays a sound if the held building can't stand where it was dragged.</summary>
    protected override void OnReleased(bool isFitting)
    {
        if (!isFitting)
        {
            SoundController.singleton.PlaySound(_badPlaceSound, source: null);
        }
    }

    protected override void OnMoved(MapGridData record, bool isFitting)
    {
        if (GetGuideBool() && isFitting) // it is over the cell that the tutorial asks for
        {
            DownMove();
        }
    }

    protected override void OnDragRefused() => _messages.Send_Message(_fixedText);

    /// <summary>Reports a touch on the shop, which isn't a building.</summary>
    protected override void OnPressed(SceneObject thing)
    {
        if (thing.Name == nameof(E_SpecialCheck.TimeLimitShop))
        {
            _messages.Send_SpecialCheck_Msg(E_SpecialCheck.TimeLimitShop);
        }
    }

    /// <summary>Updates the island, reports the move, and ends the tutorial's step if the tutorial has asked for this move.</summary>
    /// <param name="isAccepted">Whether the building stands where the player has put it. If not, it has gone back.</param>
    /// <param name="isQuiet">True to report no move, because the game put the building down, not the player.</param>
    protected override void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] moved, bool isAccepted, bool isQuiet)
    {
        View.LoadingAudio(record.buildingID); // plays the building's sound after a short delay
        if (isAccepted)
        {
            View.SetIsPhto(true); // the saved picture of the island is out of date
        }
        else
        {
            ShowLinks(building);
        }
        if (!isQuiet)
        {
            ReportMove(record, moved, isAccepted);
        }
        if (isAccepted && GetGuideBool() && IsAllowed(record) && IsAllowedAt(new Vector2(record.posX, record.posY)))
        {
            SetisShowList(isAllowed: false); // the list of new buildings doesn't open after a move for the tutorial
            CloseGuideMoveBuilding();
            _messages.Send_BuildingMoveOver_Msg(record.SeverID);
        }
        View.ArrowAdd(); // the arrow that shows where the island will grow next
        View.SetMapFlag(); // moves the flags at the edge of the area with buildings
        View.TipPosDicClera(); // the tips of the buildings have moved
        ReopenList();
    }

    protected override void OnUnconnected(MapGridData record)
    {
        if (IsAllowedAt(new Vector2(record.posX, record.posY))) // otherwise the tutorial asks for another place
        {
            _messages.Send_Message(BuildingSys.NotConnectedText);
        }
    }

    protected override void OnDeselected(int severID) => _messages.Send_UnCheck_Msg(severID);

    /// <summary>Posts where the building now stands. Another class sends this to the server.</summary>
    /// <param name="moved">The small buildings on the building, which have moved with it.</param>
    private void ReportMove(MapGridData record, ChildBuilding[] moved, bool isAccepted)
    {
        _messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, BuildingMsg.Moved, isAccepted);
        foreach (var child in isAccepted ? moved : [])
        {
            _messages.Send_Building_Msg(child.SeverID, child.BuildingID, child.Level, child.posX, child.posY, child.statue, BuildingMsg.Moved, Result: true);
        }
    }

    /// <summary>Shows how a building is connected, after it has gone back to its former place.</summary>
    private void ShowLinks(SceneObject building)
    {
        var record = Grid.GetBuildingCopy(StandingBuilding.GetId(building))!;
        MapVerify.GetInstance().StoreTouchingCells(new Vector2(record.posX, record.posY), SizeOf(record));
        Buildings.addMoveEffect(building);
    }
}
