using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>
/// The player's hand on a base: it chooses buildings, lifts them and puts them down. What is lifted is off its cells until then.
/// Whose base it is decides what can be lifted, where it may stand, and who hears of it.
/// </summary>
/// <remarks>The building in hand is the one of which <see cref="MapData.GetCreateBuildingInfo"/> tells.</remarks>
public abstract partial class BuildingHand
{
    private SceneObject gridR = null!;
    private Camera mainCamera = null!;

    /// <summary>In hand, and what the grid knew of it. Its place is the one over which it is held.</summary>
    private SceneObject? newGridbuildingCreate;
    private MapGridData _record = new();
    private Vector2 buildingSize;

    /// <summary>Where it stood.</summary>
    private Vector2 _from;

    /// <summary>The building whose range is shown.</summary>
    private SceneObject? oldGameobj;
    private Tween? tweener;

    /// <summary>The latest place was free ground where the building can't stand.</summary>
    private bool redBool;

    /// <summary>The building that was chosen last.</summary>
    public SceneObject? selectGo { get; protected set; }

    /// <summary>The cells over which a building is held.</summary>
    public Rect Held => IsMove && lianBool ? new Rect(_record.posX, _record.posY, buildingSize.X, buildingSize.Y) : default;

    protected virtual BuildingController Buildings => BuildingController.GetInstance();

    protected SceneObject gridG { get; private set; } = null!;

    protected CameraMove CameraMove { get; private set; } = null!;

    /// <summary>Holds all buildings.</summary>
    protected Transform mapObj { get; private set; } = null!;

    protected abstract BaseGrid Ground { get; }

    /// <summary>A building is in hand.</summary>
    protected bool IsMove { get; private set; }

    /// <summary>It was lifted. Else it has to stay where it is.</summary>
    protected bool lianBool { get; private set; }

    private bool IsRed => newGridbuildingCreate != null && Buildings.GetColorName(newGridbuildingCreate) == gridR.Name;

    /// <summary>The base was built anew: nothing is in hand.</summary>
    public void Init(SceneObject gridRed, SceneObject gridGreen, Camera camera, CameraMove cameraMove, SceneObject panel)
    {
        gridR = gridRed;
        gridG = gridGreen;
        mainCamera = camera;
        CameraMove = cameraMove;
        mapObj = panel.Transform;
        newGridbuildingCreate = null;
        oldGameobj = null;
        selectGo = null;
        IsMove = false;
        _isGripped = false;
    }

    /// <summary>A new building that has no cells yet is in hand, and can be dragged. Null: it isn't any more.</summary>
    public void SetnewGridbuildingCreate(SceneObject? building)
    {
        if (IsMove)
        {
            return; // the player has taken another one meanwhile
        }
        newGridbuildingCreate = building;
        _isGripped = false;
        lianBool = building != null;
        _record = MapData.GetInstance().GetCreateBuildingInfo();
        buildingSize = SizeOf(_record);
    }

    /// <summary>Chooses a building, and lifts it when it can leave its place.</summary>
    /// <param name="mayMove">False: it has to stay.</param>
    /// <param name="isAnnounced">Its buttons are shown.</param>
    public void Take(SceneObject building, bool mayMove = true, bool isAnnounced = true)
    {
        if (IsMove || Ground.RecordOf(StandingBuilding.IdOf(building)) is not { } record)
        {
            return;
        }
        if (IsFixed(record))
        {
            Choose(building, record);
            return;
        }
        ShowRange(building, record);
        newGridbuildingCreate = building;
        _record = record;
        buildingSize = SizeOf(record);
        _from = new Vector2(record.posX, record.posY);
        IsMove = true;
        lianBool = mayMove && MayLeave(record);
        MapData.GetInstance().SetCreateBuildingInfo(record);
        if (lianBool)
        {
            Lift(building);
        }
        else
        {
            Click(record);
        }
        if (isAnnounced)
        {
            OnChosen(building, record, lianBool);
        }
    }

    /// <summary>Chooses a building that stays where it is.</summary>
    public void Choose(SceneObject building, MapGridData record)
    {
        ShowRange(building, record);
        Click(record);
        OnChosen(building, record, false);
    }

    /// <summary>Puts down what is in hand: here, or where it was when it can't stand here.</summary>
    /// <param name="isClick">Nobody is told.</param>
    /// <param name="Down">False: back to where it was in any case.</param>
    public void DownMove(bool isClick = false, bool Down = true)
    {
        if (!IsMove)
        {
            return;
        }
        var isAccepted = Down && lianBool && !IsRed;
        var building = newGridbuildingCreate;
        IsMove = false;
        newGridbuildingCreate = null;
        tweener?.Kill();
        LetGo();
        HideRange();
        SetMoveScope(false);
        var asked = _record.Copy();
        var isApart = Down && lianBool && !isAccepted && !IsSmall(_record) && Ground.IsFree(new Vector2(_record.posX, _record.posY), buildingSize);
        if (!isAccepted)
        {
            _record.posX = (short)_from.X;
            _record.posY = (short)_from.Y;
        }
        var moved = lianBool ? GridSet() : [];
        if (building == null)
        {
            return;
        }
        BuildingController.SetLifted(building, false);
        Buildings.SetColorActive(building, false);
        if (lianBool)
        {
            Settle(building, moved);
        }
        OnPutDown(building, asked, moved, isAccepted, isClick);
        if (isApart)
        {
            OnApart(asked);
        }
    }

    /// <summary>Takes a building off its cells.</summary>
    public void GridReset(MapGridData building)
    {
        if (!Ground.TakeOff(building.SeverID))
        {
            Ground.Uncover(building.posX, building.posY, SizeOf(building));
        }
    }

    /// <summary>Shows how far a building reaches, and has it chosen.</summary>
    public void ShowRange(SceneObject building, MapGridData record)
    {
        HideRange();
        selectGo = building;
        oldGameobj = building;
        Buildings.OpenGridColor(building, gridG, gridR, SizeOf(record), record.buildingID, record.level);
        Buildings.SetColorActive(building, false);
        Buildings.fightDistancentShow(building, true, record.buildingID, record.level);
    }

    public void HideRange()
    {
        Buildings.fightDistancentShow(oldGameobj, false, 0, 0);
        Buildings.ResetDic();
        oldGameobj = null;
    }

    /// <summary>Tells the player that this is the building that isn't right.</summary>
    public void ShowWrong()
    {
        if (newGridbuildingCreate != null)
        {
            Buildings.SetColor(newGridbuildingCreate, gridR);
        }
    }

    /// <summary>Nothing is chosen any more.</summary>
    public void Forget()
    {
        if (selectGo != null)
        {
            var id = StandingBuilding.IdOf(selectGo);
            selectGo = null;
            HideRange();
            OnForgotten(id);
        }
    }

    protected bool IsSmall(MapGridData building) => InfoOf(building.buildingID)?.SubType == BuildingParts.OnOtherType;

    protected Vector2 SizeOf(MapGridData building) => InfoOf(building.buildingID) is { } info ? new Vector2(info.Width, info.Height) : Vector2.Zero;

    protected abstract BuildingBaseInfo? InfoOf(int buildingID);

    /// <summary>The building can be chosen, but never taken in hand.</summary>
    protected virtual bool IsFixed(MapGridData building) => building.SeverID == BaseGrid.CoreId;

    /// <summary>Whether the base can do without the building.</summary>
    protected virtual bool MayLeave(MapGridData building) => true;

    /// <summary>Whether the building in hand may stand there.</summary>
    protected abstract bool MayStand(MapGridData building, Vector2 place, Vector2 size);

    /// <summary>Nothing grows where something stands, or is held.</summary>
    protected abstract void ClearLand();

    /// <summary>Shows how far one can build.</summary>
    protected abstract void SetMoveScope(bool isShown);

    protected abstract void OnChosen(SceneObject building, MapGridData record, bool isLifted);

    /// <summary>What stays where it is answers the tap.</summary>
    protected virtual void Click(MapGridData building) => SoundController.singleton.ClickBuilding(building.buildingID);

    protected virtual void OnLifted(SceneObject building, MapGridData record)
    {
    }

    protected virtual void OnMoved(MapGridData record, bool isFitting)
    {
    }

    /// <param name="record">With the place that was asked for.</param>
    /// <param name="moved">What stands on the building, and has moved with it.</param>
    protected abstract void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] moved, bool isAccepted, bool isQuiet);

    /// <summary>The ground was free, but the building has gone back: nothing stands beside it there.</summary>
    protected virtual void OnApart(MapGridData record)
    {
    }

    protected abstract void OnForgotten(int severID);

    private void Lift(SceneObject building)
    {
        redBool = false;
        GridReset(_record);
        Buildings.ShowSigns(building);
        Buildings.SetColorActive(building, true);
        Buildings.SetColor(building, MayStand(_record, _from, buildingSize) ? gridG : gridR);
        Buildings.SetAnim(building, 2);
        SetMoveScope(true);
        ClearLand();
        OnLifted(building, _record);
    }

    /// <summary>Enters the building where it is held, and with it all that stands on it.</summary>
    /// <returns>What has moved with it.</returns>
    private ChildBuilding[] GridSet()
    {
        var building = _record;
        if (IsSmall(building))
        {
            Ground.PutOn(new ChildBuilding(building.SeverID, building.buildingID, building.posX, building.posY, building.statue, building.level));
            return [];
        }
        Ground.Cover(building.SeverID, building.buildingID, building.posX, building.posY, building.statue, building.level, buildingSize, InfoOf(building.buildingID)?.NoBlock ?? 0);
        Ground.TakeAlong(building.posX, building.posY, building);
        var way = new Vector2(building.posX, building.posY) - _from;
        var children = Array.ConvertAll(building.childBuilding, child => child with { posX = (short)(child.posX + way.X), posY = (short)(child.posY + way.Y) });
        Array.ForEach(children, Ground.PutOn);
        return children;
    }

    private void Settle(SceneObject building, ChildBuilding[] moved)
    {
        Buildings.SetPosition(building, new Vector2(_record.posX, _record.posY), buildingSize);
        if (IsSmall(_record))
        {
            Log.Info(Ground.HostOf(_record.posX, _record.posY).buildingName);
            StandingBuilding.HangOnHost(building, mapObj, Ground);
        }
        foreach (var child in moved)
        {
            if (StandingBuilding.Find(building.Transform, child.SeverID) is var small && small != null)
            {
                small.Name = GridName.Of(child.posX, child.posY);
            }
        }
    }
}
