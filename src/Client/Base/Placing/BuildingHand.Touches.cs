using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>
/// A tap takes a building. Then a touch on it drags it from cell to cell, one beside it moves the camera, and a tap beside it puts it
/// down.
/// </content>
public abstract partial class BuildingHand
{
    private const double _longPress = 0.5;

    /// <summary>Seconds after which a finger isn't on its way any more.</summary>
    private const double _resting = 0.2;

    private const float _backSeconds = 0.1f;
    private const float _astraySeconds = 0.2f;

    /// <summary>The building on which the present touch began, or null.</summary>
    private SceneObject? _pressed;

    // When and where it began.
    private double time1;
    private int _pressFrame;
    private Vector2 first1;

    /// <summary>It began on a control.</summary>
    private bool IsTouchUI = true;

    /// <summary>The present touch holds the building, at this many cells from its first.</summary>
    private bool _isGripped;
    private Vector2 clickDifference;

    /// <summary>The cell under the finger when the building last followed it.</summary>
    private Vector2 oldPos;

    /// <summary>The player hasn't been told yet that this building has to stay.</summary>
    private bool isMsgTxt;

    /// <summary>The finger rests on a building that it will lift in a moment.</summary>
    private bool _isResting;

    private static UserInput Touch => UserInput.GetInstance();

    /// <summary>Whoever touches a building for longer doesn't tap on it.</summary>
    protected virtual double TapSeconds => 0.3;

    /// <summary>A long press lifts a building under the finger.</summary>
    protected virtual bool LiftsByLongPress => false;

    /// <summary>A touch beside the building in hand that goes this far, in pixels, isn't a tap any more.</summary>
    protected abstract float TapReach { get; }

    /// <summary>Cells at the edge of the grid to which nothing is dragged.</summary>
    protected virtual int Margin => 0;

    /// <summary>A new building is looking for its place.</summary>
    public abstract bool GetcreateBuilding();

    /// <summary>Once a frame.</summary>
    /// <param name="control">False: buildings can be chosen, and nothing else.</param>
    public void FollowTouches(bool control = true)
    {
        if (Touch.mouseDown())
        {
            Press();
        }
        var wasEmpty = !IsMove && !GetcreateBuilding();
        if (control && GetcreateBuilding())
        {
            NewBuilding();
        }
        else if (control)
        {
            MoveBuilding();
        }
        if (wasEmpty)
        {
            BuildingUpMove();
        }
    }

    /// <summary>Drags the building in hand, and puts it down for a tap beside it. A long press may lift one.</summary>
    public void MoveBuilding()
    {
        Rest(LiftsByLongPress && !IsMove && _pressed != null && !IsTouchUI && CameraMove.GetIsSelect() && Touch.touchCount() > 0 && !Touch.mouseUp());
        if (_isResting && Time.Now - time1 >= _longPress)
        {
            Rest(false);
            Take(_pressed!, isAnnounced: false);
            Grip();
        }
        if (IsTappedAside())
        {
            PutDownFor(Fingertip.FindBuilding(mainCamera));
            return;
        }
        if (IsMove && lianBool && Touch.mouseUp() && !IsTouchUI)
        {
            OnReleased(!IsRed);
        }
        Carry();
    }

    /// <summary>Drags a new building, which stays in hand until the player has decided about it.</summary>
    public void NewBuilding()
    {
        if (IsTappedAside() && CameraMove.GetIsSelect()) // one of two fingers doesn't tap
        {
            OnTappedAside();
        }
        Carry();
    }

    /// <summary>A tap chooses a building, or forgets the one that was chosen.</summary>
    public void BuildingUpMove()
    {
        if (!Touch.mouseUp() || IsTouchUI || !CameraMove.GetIsSelect())
        {
            return;
        }
        if (_pressed == null)
        {
            Forget();
        }
        else if (WasShort() && Fingertip.FindBuilding(mainCamera) == _pressed)
        {
            Tap(_pressed);
        }
    }

    /// <summary>The building in hand comes under the finger, wherever that went down.</summary>
    protected void Seize()
    {
        if (!lianBool || Touch.touchCount() == 0 || Fingertip.FindCell(mainCamera) is not { } cell)
        {
            return;
        }
        IsTouchUI = false;
        var place = cell - (Vector2.Round((buildingSize / 4) - new Vector2(0.25f)) * 2); // with its middle under the finger
        if (IsWithin(cell, place))
        {
            (_record.posX, _record.posY) = ((short)place.X, (short)place.Y);
            Follow(place, MayStand(_record, place, buildingSize));
        }
        Grip();
    }

    protected virtual void Tap(SceneObject building) => Take(building);

    /// <summary>The player has touched the ground beside a new building.</summary>
    protected virtual void OnTappedAside()
    {
    }

    /// <summary>A tap beside the building in hand: it stays here, and the tapped one is next.</summary>
    protected virtual void PutDownFor(SceneObject? next)
    {
        DownMove();
        if (next == null)
        {
            Forget();
        }
        else
        {
            Take(next);
        }
    }

    /// <summary>A touch went down on a building, or on something else.</summary>
    protected virtual void OnPressed(SceneObject thing)
    {
    }

    /// <summary>The player tries to move a building that has to stay.</summary>
    protected virtual void OnStuck()
    {
    }

    /// <summary>A touch has ended that hasn't put the building in hand down, wherever it was.</summary>
    protected virtual void OnReleased(bool isFitting)
    {
    }

    /// <summary>The finger has gone that held the building in hand, which stays over its place.</summary>
    protected virtual void OnLetGo(MapGridData record, bool isFitting)
    {
    }

    /// <summary>It is told once the finger has rested for longer than a tap would.</summary>
    protected virtual void OnResting(int severID, bool isResting)
    {
    }

    private void Rest(bool isResting)
    {
        isResting &= Time.Now - time1 >= _resting;
        if (isResting != _isResting && Ground.RecordOf(StandingBuilding.IdOf(_pressed)) is { } building && !IsFixed(building))
        {
            _isResting = isResting;
            OnResting(building.SeverID, isResting);
        }
    }

    private void Press()
    {
        IsTouchUI = CameraMove.GetTouchUI();
        if (IsTouchUI)
        {
            return;
        }
        CameraMove.SetIsSelect(true);
        _pressed = Fingertip.FindBuilding(mainCamera, out var hit);
        time1 = Time.Now;
        _pressFrame = Time.FrameCount;
        if (GetcreateBuilding() && hit != null)
        {
            Log.Info(hit.Name);
        }
        first1 = Fingertip.Place;
        if (newGridbuildingCreate != null && _pressed == newGridbuildingCreate)
        {
            Grip();
        }
        else if (!IsMove && hit != null)
        {
            OnPressed(_pressed == null ? hit : _pressed);
        }
    }

    private bool IsTappedAside()
    {
        if (!Touch.mouseUp() || IsTouchUI || !(IsMove || GetcreateBuilding()) || _isGripped)
        {
            return false;
        }
        var way = Vector2.Abs(Fingertip.Place - first1);
        return way.X < TapReach && way.Y < TapReach;
    }

    /// <summary>The building in hand goes where the touch goes that holds it.</summary>
    private void Carry()
    {
        if (Touch.touchCount() == 0)
        {
            if (_isGripped)
            {
                LetGo(); // the touch was broken off
            }
        }
        else if (IsTouchUI)
        {
            return;
        }
        else if (Touch.mouseUp())
        {
            if (_isGripped)
            {
                OnLetGo(_record, !IsRed);
            }
            LetGo();
        }
        else if (_isGripped)
        {
            Drag();
        }
    }

    /// <summary>On a machine that is busy for a moment, a tap may last long, but only a few frames.</summary>
    private bool WasShort() => Time.Now - time1 < TapSeconds || Time.FrameCount - _pressFrame <= 3;

    private void Grip()
    {
        if (newGridbuildingCreate != null && Fingertip.FindCell(mainCamera) is { } cell)
        {
            _isGripped = true;
            isMsgTxt = true;
            oldPos = cell;
            clickDifference = cell - new Vector2(_record.posX, _record.posY);
            CameraMove.SetMoveObj(true);
            CameraMove.SetMovecamera(false);
            CameraMove.SetIsSelect(false);
        }
    }

    private void LetGo()
    {
        _isGripped = false;
        CameraMove.SetMoveObj(false);
        CameraMove.SetMovecamera(false);
    }

    /// <summary>Takes the building to the finger's cell. The camera follows at the edge of the screen.</summary>
    private void Drag()
    {
        if (lianBool)
        {
            CameraMove.DownMouseCamera(Touch.mousePostion(0));
        }
        if (Fingertip.FindCell(mainCamera) is not { } cell || cell == oldPos)
        {
            return;
        }
        if (!lianBool)
        {
            if (isMsgTxt)
            {
                OnStuck();
            }
            isMsgTxt = false;
            return;
        }
        var place = cell - clickDifference;
        if (IsWithin(cell, place))
        {
            oldPos = cell;
            _record.posX = (short)place.X;
            _record.posY = (short)place.Y;
            Follow(place, MayStand(_record, place, buildingSize));
        }
    }

    private bool IsWithin(Vector2 finger, Vector2 place) =>
        finger.X > Margin && finger.Y > Margin && place.X > 0 && place.Y > 0 &&
        place.X + buildingSize.X - 2 < Ground.Width - Margin && place.Y + buildingSize.Y - 2 < Ground.Height - Margin;

    /// <summary>Over free ground where it can't stand the building floats, else it goes from cell to cell.</summary>
    private void Follow(Vector2 place, bool isFitting)
    {
        var wasAstray = redBool;
        redBool = !isFitting && Ground.Cells[(int)place.X, (int)place.Y].GridType != MapGridData.Covered;
        BuildingController.SetLifted(newGridbuildingCreate!, true);
        Buildings.SetColor(newGridbuildingCreate!, isFitting ? gridG : gridR);
        ClearLand();
        tweener?.Kill();
        var target = Buildings.CenterOf(place, buildingSize, BuildingController.gridY);
        if (redBool || (isFitting && wasAstray))
        {
            tweener = newGridbuildingCreate!.Transform.TweenPosition(target, redBool ? _astraySeconds : _backSeconds);
        }
        else
        {
            newGridbuildingCreate!.Transform.Position = target;
            SoundController.singleton.MoveBuilding(_record.buildingID);
        }
        OnMoved(_record, isFitting);
    }
}
