using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>
/// The part that follows touches. A tap on a building selects it and, if it can be moved, lifts it. Then, a touch on the building drags it, a touch
/// beside the building moves the camera, and a tap beside the building puts it down.
/// BuildingHand.cs explains when a building is selected, held or lifted.
/// Buildings move in steps of two cells, because their first cells always have odd coordinates. A building of size 4 at 5 covers the cells 5 to 8.
/// </content>
public abstract partial class BuildingHand
{
    private const double _longPressSeconds = 0.5;

    /// <summary>Seconds after which a finger on a building counts as resting.</summary>
    private const double _restSeconds = 0.2;

    /// <summary>The building on which the current touch began, or null.</summary>
    private SceneObject? _pressed;

    // Time, frame and screen point at which the current touch began.
    private double time1;
    private int _pressFrame;
    private Vector2 first1;

    /// <summary>Whether the current touch began on a control.</summary>
    private bool IsTouchUI = true;

    /// <summary>Whether the current touch drags the held building.</summary>
    private bool _isDragging;

    /// <summary>Whether the finger has moved since the current touch began, even if it rests now.</summary>
    private bool _hasMoved;

    /// <summary>How many cells the finger is away from the first cell of the dragged building, in each direction.</summary>
    private Vector2 clickDifference;

    /// <summary>The cell under the finger when the building was last moved.</summary>
    private Vector2 oldPos;

    /// <summary>Whether the player still has to be told that the building can't be moved.</summary>
    private bool isMsgTxt;

    /// <summary>Whether the finger rests on a building that it will lift in a moment.</summary>
    private bool _isResting;

    private static UserInput Touch => UserInput.GetInstance();

    /// <summary>Whether the current touch may still be a tap: it hasn't moved the camera or a building, and there was no second finger.</summary>
    private bool MayBeTap => CameraMove.GetIsSelect();

    /// <summary>Seconds since the current touch began.</summary>
    private double TouchSeconds => Time.Now - time1;

    /// <summary>In how many earlier frames the current touch was seen down.</summary>
    private int TouchFrames => Time.FrameCount - _pressFrame;

    /// <summary>How many pixels the finger is away from where the current touch began, in each direction.</summary>
    private Vector2 TouchDistance => Vector2.Abs(Fingertip.Position - first1);

    /// <summary>Maximum seconds that a touch on a building may last to count as a tap.</summary>
    protected virtual double TapSeconds => 0.3;

    /// <summary>Whether a long press lifts the building under the finger.</summary>
    protected virtual bool LiftsByLongPress => false;

    /// <summary>Pixels that a touch beside the held building may move and still count as a tap.</summary>
    protected abstract float TapDistance { get; }

    /// <summary>Number of cells at each edge of the grid that are outside of the area in which buildings can be dragged.</summary>
    protected virtual int Margin => 0;

    /// <summary>Whether there is a new building that the game hasn't requested from the server yet.</summary>
    public abstract bool GetcreateBuilding();

    /// <summary>Handles the touches. Call it once a frame.</summary>
    /// <param name="canMove">False if buildings can be selected, but not moved.</param>
    public void FollowTouches(bool canMove = true)
    {
        if (Touch.mouseDown())
        {
            BeginTouch();
        }
        var heldNothing = !IsMove && !GetcreateBuilding();
        if (canMove && GetcreateBuilding())
        {
            NewBuilding();
        }
        else if (canMove)
        {
            MoveBuilding();
        }
        if (heldNothing) // otherwise, the touch was for the held building
        {
            BuildingUpMove();
        }
    }

    /// <summary>Drags the held building, or puts it down after a tap beside it. Also handles <see cref="LiftsByLongPress"/>.</summary>
    public void MoveBuilding()
    {
        var isTouching = Touch.touchCount() > 0 && !Touch.mouseUp() && !IsTouchUI;
        UpdateResting(LiftsByLongPress && !IsMove && _pressed != null && isTouching && MayBeTap);
        if (_isResting && TouchSeconds >= _longPressSeconds && TouchFrames >= InputControllor.ShortTouchFrames)
        {
            UpdateResting(isResting: false);
            Lift(_pressed!, showsButtons: false);
            BeginDrag();
        }
        if (IsTappedBeside())
        {
            PutDownAfterTap(Fingertip.FindBuilding(mainCamera));
            return;
        }
        if (IsLifted && Touch.mouseUp() && !IsTouchUI)
        {
            OnReleased(IsFitting);
        }
        FollowDrag();
    }

    /// <summary>Drags a new building that the game hasn't requested from the server yet.</summary>
    public void NewBuilding()
    {
        if (IsTappedBeside() && MayBeTap)
        {
            OnTappedBeside();
        }
        FollowDrag();
    }

    /// <summary>Handles a tap: selects the tapped building, or ends the selection if there is none.</summary>
    public void BuildingUpMove()
    {
        if (!Touch.mouseUp() || IsTouchUI || !MayBeTap)
        {
            return;
        }
        if (_pressed == null)
        {
            Deselect();
        }
        else if (WasShort() && Fingertip.FindBuilding(mainCamera) == _pressed)
        {
            Tap(_pressed);
        }
    }

    /// <summary>Moves the held building under the finger, and lets the current touch drag it, wherever that touch began.</summary>
    protected void MoveToFingerAndDrag()
    {
        if (!lianBool || Touch.touchCount() == 0 || Fingertip.FindCell(mainCamera) is not { } cell) // lianBool: whether the held building can be moved
        {
            return;
        }
        IsTouchUI = false;
        _hasMoved = true;
        var halfSize = Vector2.Truncate(buildingSize / 4) * 2; // half the building, in whole steps of two cells
        var firstCell = cell - halfSize; // the building's middle comes under the finger
        if (IsWithin(cell, firstCell))
        {
            (_record.posX, _record.posY) = ((short)firstCell.X, (short)firstCell.Y);
            MoveTo(firstCell, CanPlace(_record, firstCell, buildingSize));
        }
        BeginDrag();
    }

    /// <summary>Called when the player has tapped a building while none was held.</summary>
    protected virtual void Tap(SceneObject building) => Lift(building);

    /// <summary>Called when the player has tapped beside a new building.</summary>
    protected virtual void OnTappedBeside()
    {
    }

    /// <summary>Puts down the held building after a tap beside it. If another building was tapped, lifts that one.</summary>
    protected virtual void PutDownAfterTap(SceneObject? tapped)
    {
        DownMove();
        if (tapped == null)
        {
            Deselect();
        }
        else
        {
            Lift(tapped);
        }
    }

    /// <summary>Called when a touch begins on a building or another object while no building is held.</summary>
    protected virtual void OnPressed(SceneObject thing)
    {
    }

    /// <summary>Called when the player tries to drag a building that can't be moved.</summary>
    protected virtual void OnDragRefused()
    {
    }

    /// <summary>Called when a touch has ended and the building is still lifted, even if the touch has only moved the camera.</summary>
    /// <param name="isFitting">Whether the building can stand where it is held.</param>
    protected virtual void OnReleased(bool isFitting)
    {
    }

    /// <summary>Called when a drag of the held building has ended. The building stays lifted.</summary>
    /// <param name="isFitting">Whether the building can stand where it is held.</param>
    protected virtual void OnDragEnded(MapGridData record, bool isFitting)
    {
    }

    /// <summary>Called when a finger begins to rest on a building that a long press will lift, and when this ends.</summary>
    protected virtual void OnResting(int severID, bool isResting)
    {
    }

    /// <summary>Stores whether a finger rests on a building, and reports when this changes.</summary>
    private void UpdateResting(bool isResting)
    {
        isResting &= TouchSeconds >= _restSeconds;
        if (isResting != _isResting && Grid.GetBuildingCopy(BuildingIdentity.GetId(_pressed)) is { } building && !IsFixed(building))
        {
            _isResting = isResting;
            OnResting(building.SeverID, isResting);
        }
    }

    /// <summary>Stores where a touch begins, and starts to drag the held building if the touch is on it.</summary>
    private void BeginTouch()
    {
        IsTouchUI = CameraMove.GetTouchUI();
        if (IsTouchUI)
        {
            return;
        }
        CameraMove.SetIsSelect(true); // the touch may become a tap
        _pressed = Fingertip.FindBuilding(mainCamera, out var hit);
        time1 = Time.Now;
        _pressFrame = Time.FrameCount;
        _hasMoved = false;
        if (GetcreateBuilding() && hit != null)
        {
            Log.Info(hit.Name);
        }
        first1 = Fingertip.Position;
        if (newGridbuildingCreate != null && _pressed == newGridbuildingCreate) // the touch is on the held or new building
        {
            BeginDrag();
        }
        else if (!IsMove && hit != null)
        {
            OnPressed(_pressed == null ? hit : _pressed);
        }
    }

    /// <summary>Whether a tap beside the held building has just ended.</summary>
    private bool IsTappedBeside()
    {
        if (!Touch.mouseUp() || IsTouchUI || !(IsMove || GetcreateBuilding()) || _isDragging)
        {
            return false;
        }
        return TouchDistance.X < TapDistance && TouchDistance.Y < TapDistance;
    }

    /// <summary>Moves the held building with the touch that drags it.</summary>
    private void FollowDrag()
    {
        if (Touch.touchCount() == 0)
        {
            if (_isDragging)
            {
                EndDrag(); // the touch was interrupted
            }
        }
        else if (IsTouchUI)
        {
            return;
        }
        else if (Touch.mouseUp())
        {
            if (_isDragging)
            {
                OnDragEnded(_record, IsFitting);
            }
            EndDrag();
        }
        else if (_isDragging)
        {
            DragBuilding();
        }
    }

    /// <summary>Whether the touch was short enough for a tap. A busy device may make a tap long, so a touch of a few frames also counts.</summary>
    private bool WasShort() => TouchSeconds < TapSeconds || TouchFrames <= InputControllor.ShortTouchFrames;

    /// <summary>Lets the current touch drag the held building instead of the camera.</summary>
    private void BeginDrag()
    {
        if (newGridbuildingCreate != null && Fingertip.FindCell(mainCamera) is { } cell)
        {
            _isDragging = true;
            isMsgTxt = true; // lets RefuseDrag show its message once during this touch
            oldPos = cell;
            clickDifference = cell - new Vector2(_record.posX, _record.posY);
            CameraMove.SetMoveObj(isMoving: true); // from now on, touches can't drag the camera
            CameraMove.SetMovecamera(isMoving: false); // ends a drag of the camera that has begun
            CameraMove.SetIsSelect(false); // the touch isn't a tap
        }
    }

    /// <summary>Lets the next touch drag the camera again instead of the building.</summary>
    private void EndDrag()
    {
        _isDragging = false;
        CameraMove.SetMoveObj(isMoving: false);
        CameraMove.SetMovecamera(isMoving: false); // the camera stands still until the next touch
    }

    /// <summary>Moves the building to the cell under the finger. At the edge of the screen, the camera moves as well.</summary>
    private void DragBuilding()
    {
        _hasMoved |= TouchDistance.X >= TapDistance || TouchDistance.Y >= TapDistance;
        if (lianBool && _hasMoved) // a press near the edge must not move the camera, and the building with it
        {
            CameraMove.DownMouseCamera(Touch.mousePostion(0));
        }
        if (Fingertip.FindCell(mainCamera) is not { } cell || cell == oldPos)
        {
            return;
        }
        if (!lianBool)
        {
            RefuseDrag();
            return;
        }
        var firstCell = cell - clickDifference;
        if (IsWithin(cell, firstCell))
        {
            oldPos = cell;
            _record.posX = (short)firstCell.X;
            _record.posY = (short)firstCell.Y;
            MoveTo(firstCell, CanPlace(_record, firstCell, buildingSize));
        }
    }

    /// <summary>Tells the player that the held building can't be moved, once in each touch.</summary>
    private void RefuseDrag()
    {
        if (isMsgTxt)
        {
            OnDragRefused();
        }
        isMsgTxt = false;
    }

    /// <summary>Whether the finger and the held building are far enough from the edges of the grid, see <see cref="Margin"/>.</summary>
    private bool IsWithin(Vector2 finger, Vector2 firstCell)
    {
        var secondLastCell = firstCell + buildingSize - new Vector2(2);
        return finger.X > Margin && finger.Y > Margin && firstCell.X > 0 && firstCell.Y > 0 && secondLastCell.X < Grid.Width - Margin && secondLastCell.Y < Grid.Height - Margin;
    }

    /// <summary>
    /// Moves the held building to a position. The building slides to and from empty cells on which the player can't build, for example because no other
    /// building is next to them. Otherwise, it jumps.
    /// </summary>
    /// <param name="isFitting">Whether the building can stand there.</param>
    private void MoveTo(Vector2 firstCell, bool isFitting)
    {
        const float slideSeconds = 0.2f;
        const float slideBackSeconds = 0.1f;
        var wasOnForbiddenGround = redBool;
        redBool = !isFitting && Grid.Cells[(int)firstCell.X, (int)firstCell.Y].GridType != MapGridData.Covered;
        BuildingController.SetLifted(newGridbuildingCreate!, true);
        Buildings.SetColor(newGridbuildingCreate!, isFitting ? gridG : gridR); // the green or the red mark
        UpdatePlants(); // hides the plants below the building
        tweener?.Kill();
        var target = Buildings.CenterOf(firstCell, buildingSize, BuildingController.gridY);
        if (redBool || (isFitting && wasOnForbiddenGround))
        {
            tweener = newGridbuildingCreate!.Transform.TweenPosition(target, redBool ? slideSeconds : slideBackSeconds);
        }
        else
        {
            newGridbuildingCreate!.Transform.Position = target;
            SoundController.singleton.MoveBuilding(_record.buildingID);
        }
        OnMoved(_record, isFitting);
    }
}
