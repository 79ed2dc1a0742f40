using GameUtils;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.UI.Build;

namespace Vantor.Game.Building;

/// <summary>
/// The player's hand on his own base, where everything always hangs together. What it puts down is asked of the server. The tutorial
/// can have it move one building to one place, and nothing else.
/// </summary>
public sealed partial class BuildingMove : BuildingHand
{
    private const int _liftSound = 381;
    private const int _badPlaceSound = 327;
    private const int _fixedText = 6065;

    private static BuildingMove? _instance;

    private readonly BuildingMsg _messages = new();

    private bool isShowList = true;
    private bool showBuildingListBool;

    /// <summary>What the list of buildings showed last.</summary>
    private int lastClick;

    protected override BaseGrid Ground => MapData.GetInstance().interiorGrid;

    protected override float TapReach => 20;

    protected override int Margin => (BaseGrid.mapSize[^1] - CameraMove.GetMapSize()) / 2;

    private static MapView View => MapView.GetInstance();

    public static BuildingMove GetInstance()
    {
        if (_instance == null)
        {
            _instance = new BuildingMove();
            ProcessWide.OnForget(static () => _instance = null);
        }
        return _instance;
    }

    /// <summary>The list of what can be built may come back when the building in hand is put down.</summary>
    public void SetisShowList(bool isAllowed) => isShowList = isAllowed;

    /// <summary>The building in hand came from that list.</summary>
    public void SetShowBuildingListBool(bool isFromList) => showBuildingListBool = isFromList;

    public SceneObject? GetselectGo() => selectGo;

    public void SetselectGo(SceneObject? building) => selectGo = building;

    public bool GetIsMove() => IsMove;

    public void UnFightDistancent() => HideRange();

    /// <summary>Chooses a building and lifts it.</summary>
    /// <param name="lian">False only chooses it.</param>
    public void buildingErrorMove(MapGridData gridData, bool lian)
    {
        if (!showBuildingListBool && IsAllowed(gridData) && StandingBuilding.Find(mapObj, gridData.SeverID) is var building && building != null)
        {
            Take(building, lian);
        }
    }

    /// <summary>Whether the rest of the base keeps together without this building.</summary>
    public bool IsBuildingConnection(int serverId) => (IsMove && lianBool && MapData.GetInstance().GetCreateBuildingInfo().SeverID == serverId)
        || (Ground.RecordOf(serverId) is { } building && MayLeave(building));

    protected override BuildingBaseInfo? InfoOf(int buildingID) => SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingID);

    protected override bool IsFixed(MapGridData building) => base.IsFixed(building) || !IsAllowed(building);

    protected override bool MayLeave(MapGridData building) =>
        IsSmall(building) || Ground.KeepsTogetherWithout(new Vector2(building.posX, building.posY), SizeOf(building));

    protected override bool MayStand(MapGridData building, Vector2 place, Vector2 size) =>
        IsAllowedAt(place) && (IsSmall(building) ? Ground.MayStandOnOther(place, size) : Ground.MayStand(place, size));

    protected override void ClearLand() => View.ClearLand();

    protected override void SetMoveScope(bool isShown) => View.SetMoveScope(isShown);

    protected override void OnChosen(SceneObject building, MapGridData record, bool isLifted)
    {
        View.SetPlayAudio(false); // of the building that was put down for this one
        if (IsMove && record.buildingID == Construction.HeroCamp && record.heroID.Length > 0 && SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(record.heroID[0]) is { } hero)
        {
            SoundController.singleton.PlaySound(hero.Voice, building);
        }
        if (!isLifted)
        {
            Buildings.GetClikeBuilding(building, false);
        }
        _messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, BuildingMsg.Selected, true);
        if (isLifted)
        {
            SoundController.singleton.PlaySound(_liftSound, building);
            _messages.Send_MobileProgress_Msg(false, record.SeverID);
        }
    }

    /// <summary>While the tutorial has one building moved, the others are silent.</summary>
    protected override void Click(MapGridData building)
    {
        if (base.IsFixed(building) || IsAllowed(building))
        {
            base.Click(building);
        }
    }

    /// <summary>No building is in hand after a tap on one that stays.</summary>
    protected override void Tap(SceneObject building)
    {
        base.Tap(building);
        if (!IsMove)
        {
            MapData.GetInstance().SetCreateBuildingInfo(new MapGridData { SeverID = 0 });
        }
    }

    protected override void OnReleased(bool isFitting)
    {
        if (!isFitting)
        {
            SoundController.singleton.PlaySound(_badPlaceSound, null);
        }
    }

    protected override void OnMoved(MapGridData record, bool isFitting)
    {
        if (GetGuideBool() && isFitting)
        {
            DownMove();
        }
    }

    protected override void OnStuck() => _messages.Send_Message(_fixedText);

    protected override void OnPressed(SceneObject thing)
    {
        if (thing.Name == nameof(E_SpecialCheck.TimeLimitShop))
        {
            _messages.Send_SpecialCheck_Msg(E_SpecialCheck.TimeLimitShop);
        }
    }

    protected override void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] moved, bool isAccepted, bool isQuiet)
    {
        View.LoadingAudio(record.buildingID);
        if (isAccepted)
        {
            View.SetIsPhto(true);
        }
        else
        {
            ShowLinks(building);
        }
        if (!isQuiet)
        {
            _messages.Send_Building_Msg(record.SeverID, record.buildingID, record.level, record.posX, record.posY, record.statue, BuildingMsg.Moved, isAccepted);
            foreach (var child in isAccepted ? moved : [])
            {
                _messages.Send_Building_Msg(child.SeverID, child.BuildingID, child.Level, child.posX, child.posY, child.statue, BuildingMsg.Moved, true);
            }
        }
        if (isAccepted && GetGuideBool() && IsAllowed(record) && IsAllowedAt(new Vector2(record.posX, record.posY)))
        {
            isShowList = false;
            CloseGuideMoveBuilding();
            _messages.Send_BuildingMoveOver_Msg(record.SeverID);
        }
        var mayGoOn = showBuildingListBool && isShowList && !UIMgr.instance.IsGuideRunning() && BuildingSys.GetInstance().GetCityUnBuildCount() > 0;
        isShowList = true;
        showBuildingListBool = false;
        View.ArrowAdd();
        View.SetMapFlag();
        View.TipPosDicClera();
        if (mayGoOn)
        {
            Forget();
            ShowBuildingList();
        }
    }

    protected override void OnApart(MapGridData record)
    {
        if (IsAllowedAt(new Vector2(record.posX, record.posY))) // else the tutorial wants it elsewhere
        {
            _messages.Send_Message(BuildingSys.Apart);
        }
    }

    protected override void OnForgotten(int severID) => _messages.Send_UnCheck_Msg(severID);

    /// <summary>After a new building the list comes back, not the next building. The tutorial goes without that list.</summary>
    protected override void PutDownFor(SceneObject? next) => base.PutDownFor(showBuildingListBool && !UIMgr.instance.IsGuideRunning() ? null : next);

    /// <summary>Whoever has just put down a new building may want to go on.</summary>
    private void ShowBuildingList()
    {
        var list = UIMgr.instance.OpenPanel<BuildingLayListPanel>();
        list.InitLayList(lastClick);
        list.OnLayListPanelCloseEvent += race => lastClick = race;
    }

    /// <summary>It is back where it has others to lean on.</summary>
    private void ShowLinks(SceneObject building)
    {
        var place = Ground.RecordOf(StandingBuilding.IdOf(building))!;
        MapVerify.GetInstance().NoteTouching(new Vector2(place.posX, place.posY), SizeOf(place));
        Buildings.addMoveEffect(building);
    }
}
