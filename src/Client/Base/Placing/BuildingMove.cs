using GameUtils;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.Building;

namespace Vantor.Game.Building;

/// <summary>Lets players move the buildings of their own island. Each must be connected to the core.</summary>
/// <remarks>
/// A tap selects a building. Most buildings are also lifted: the player can drag them, and puts them down with a tap beside them. A building remains on
/// the ground if others would lose their connection to the core. The core always remains on the ground.
/// </remarks>
public sealed partial class BuildingMove : BuildingHand
{
    private const int _liftSound = 381;
    private const int _badPlaceSound = 327;
    private const int _cannotBeMovedText = 6065;

    private static BuildingMove? _instance;

    private readonly BuildingMsg _messages = new();

    protected override BaseGrid Grid => MapData.GetInstance().interiorGrid;

    protected override float TapDistance => 20;

    protected override int Margin => (BaseGrid.mapSize[^1] - BaseGrid.SizeAt(Grid.homeCenter?.level ?? 0)) / 2; // cells at each edge of the grid that the island hasn't reached yet

    private static MapView View => MapView.GetInstance();

    /// <summary>Whether the player holds a building. <see cref="BuildingHand"/> explains when a building is selected, held or lifted.</summary>
    private bool IsHeld => IsMove;

    public static BuildingMove GetInstance()
    {
        if (_instance == null)
        {
            _instance = new BuildingMove();
            ProcessWide.AddReset(static () => _instance = null);
        }
        return _instance;
    }

    /// <summary>Returns the selected building; null for none.</summary>
    public SceneObject? GetselectGo() => selectGo;

    public void SetselectGo(SceneObject? building) => selectGo = building;

    /// <summary>Whether the player holds a building.</summary>
    public bool GetIsMove() => IsHeld;

    /// <summary>Hides the selected building's range ("fight distance"), its frame, and the links to its neighbours.</summary>
    public void UnFightDistancent() => HideSelectionMarks();

    /// <summary>
    /// Selects a building, and lifts it if possible. Despite the name, there is no error. Does nothing if the player already holds a building, or if the
    /// tutorial asks for another building.
    /// </summary>
    /// <param name="mayLift">False to leave the building on the ground in any case.</param>
    public void buildingErrorMove(MapGridData gridData, bool mayLift)
    {
        if (!IsHeldBuildingNew && IsAllowed(gridData) && BuildingIdentity.Find(mapObj, gridData.SeverID) is var building && building != null)
        {
            Lift(building, mayLift); // if mayLift is false, only selects the building
        }
    }

    /// <summary>Whether all other buildings stay connected to the core without this one.</summary>
    public bool IsBuildingConnection(int serverId)
    {
        // A building can only be lifted if the others stay connected to the core.
        var isLifted = IsLifted && MapData.GetInstance().GetCreateBuildingInfo().SeverID == serverId;
        return isLifted || (Grid.GetBuildingCopy(serverId) is { } building && CanLift(building));
    }

    /// <summary>Whether the building can only be selected: the core, and buildings that the tutorial doesn't allow.</summary>
    protected override bool IsFixed(MapGridData building) => base.IsFixed(building) || !IsAllowed(building);

    /// <summary>Whether all other buildings stay connected to the core without this one. Always true for small buildings, which stand on others.</summary>
    protected override bool CanLift(MapGridData building) =>
        IsSmall(building) || Grid.StaysConnectedWithout(new Vector2(building.posX, building.posY), SizeOf(building));

    protected override bool CanPlace(MapGridData building, Vector2 position, Vector2 size) =>
        IsAllowedAt(position) && !View.IsPlaceOfNewBuilding(position, size)
        && (IsSmall(building) ? Grid.CanPlaceOnBuilding(position, size) : Grid.CanPlace(position, size));

    protected override void Tap(SceneObject building)
    {
        base.Tap(building); // selects the building, and lifts it if possible
        if (!IsHeld)
        {
            MapData.GetInstance().SetCreateBuildingInfo(new MapGridData { SeverID = 0 }); // the record of the held building; 0 stands for none
        }
    }

    protected override void OnSelected(SceneObject building, MapGridData record, bool isLifted)
    {
        View.SetPlayAudio(isHeard: false); // cancels the delayed sound of the building that was put down before
        if (IsHeld)
        {
            PlayHeroVoice(building, record);
        }
        if (!isLifted && !IsSmall(record)) // on the player's island, small buildings have no frame
        {
            Buildings.GetClikeBuilding(building, isAuto: false); // shows a frame around the building
        }
        _messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, BuildingMsg.Selected, Result: true);
        if (isLifted)
        {
            SoundController.singleton.PlaySound(_liftSound, building);
            _messages.Send_MobileProgress_Msg(Result: false, record.SeverID); // false doesn't mean a failure, but that the building has been lifted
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

    protected override void OnDragRefused() => _messages.Send_Message(_cannotBeMovedText);

    /// <summary>If the tutorial asks for a cell, puts the building down as soon as it is there.</summary>
    protected override void OnMoved(MapGridData record, bool isFitting)
    {
        if (GetGuideBool() && isFitting)
        {
            DownMove();
        }
    }

    /// <summary>Plays a sound if the lifted building can't stand where it was dragged.</summary>
    protected override void OnReleased(bool isFitting)
    {
        if (!isFitting)
        {
            SoundController.singleton.PlaySound(_badPlaceSound, source: null);
        }
    }

    /// <summary>Called when a building was put down. Reports the move and updates the island.</summary>
    protected override void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] buildingsOnTop, bool keepsNewPlace, bool skipsMessage)
    {
        View.LoadingAudio(record.buildingID); // plays the building's sound after a short delay
        if (keepsNewPlace)
        {
            View.SetIsPhto(true); // the saved picture of the island is out of date
        }
        else
        {
            ShowLinks(building);
        }
        if (!skipsMessage)
        {
            ReportMove(record, buildingsOnTop, keepsNewPlace);
        }
        if (keepsNewPlace && GetGuideBool() && IsAllowed(record) && IsAllowedAt(new Vector2(record.posX, record.posY)))
        {
            SetisShowList(isAllowed: false); // the list of new buildings doesn't open after a move for the tutorial
            CloseGuideMoveBuilding();
            _messages.Send_BuildingMoveOver_Msg(record.SeverID);
        }
        View.ArrowAdd(); // the arrow that shows where the island will grow next
        View.SetMapFlag(); // places the flags beside the outermost buildings
        View.TipPosDicClera(); // clears the cached positions of the tips over the buildings
        ReopenList(); // after a new building, the player can choose the next one
    }

    protected override void OnPlaceRefused(MapGridData record, int reasonText)
    {
        if (IsAllowedAt(new Vector2(record.posX, record.posY))) // otherwise the tutorial asks for another place
        {
            base.OnPlaceRefused(record, reasonText);
        }
    }

    protected override void OnDeselected(int severID) => _messages.Send_UnCheck_Msg(severID);

    /// <summary>Reports a touch on the shop for limited-time events, which no island has yet.</summary>
    protected override void OnPressed(SceneObject thing)
    {
        if (thing.Name == nameof(E_SpecialCheck.TimeLimitShop))
        {
            _messages.Send_SpecialCheck_Msg(E_SpecialCheck.TimeLimitShop);
        }
    }

    protected override BuildingBaseInfo? InfoOf(int buildingID) => SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingID);

    protected override void UpdatePlants() => View.UpdatePlants();

    protected override void SetMoveScope(bool isShown) => View.SetMoveScope(isShown);

    /// <summary>If the building is a hero camp, plays the voice of the hero who is stationed there.</summary>
    private static void PlayHeroVoice(SceneObject building, MapGridData record)
    {
        // When a hero leaves the camp, only ArmySeverID is reset.
        if (record is { buildingID: Construction.HeroCamp, ArmySeverID: > 0, heroID.Length: > 0 }
            && SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(record.heroID[0]) is { } hero)
        {
            SoundController.singleton.PlaySound(hero.Voice, building);
        }
    }

    /// <summary>Reports on the bus where the player has put the building.</summary>
    private void ReportMove(MapGridData record, ChildBuilding[] buildingsOnTop, bool keepsNewPlace)
    {
        _messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, BuildingMsg.Moved, keepsNewPlace);
        foreach (var small in keepsNewPlace ? buildingsOnTop : [])
        {
            _messages.Send_Building_Msg(small.SeverID, small.BuildingID, small.Level, small.posX, small.posY, small.statue, BuildingMsg.Moved, Result: true);
        }
    }

    /// <summary>Shows how a building is connected, after it has gone back to its former place or never left it.</summary>
    private void ShowLinks(SceneObject building)
    {
        var record = Grid.GetBuildingCopy(BuildingIdentity.GetId(building))!;
        MapVerify.GetInstance().StoreTouchingCells(new Vector2(record.posX, record.posY), SizeOf(record));
        Buildings.addMoveEffect(building);
    }
}
