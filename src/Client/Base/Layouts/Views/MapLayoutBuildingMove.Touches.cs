using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>
/// A tap chooses a building and takes it, a long press takes it at once. Then a touch on it drags it from cell to cell, one beside it
/// moves the camera, and a tap beside it puts it down.
/// </content>
internal sealed partial class MapLayoutBuildingMove
{
    private const double _tapSeconds = 0.3;
    private const double _longPress = 0.5;
    private const float _tapReach = 30;
    private const float _backSeconds = 0.1f;
    private const float _astraySeconds = 0.2f;

    /// <summary>The building on which the present touch began, or null.</summary>
    private SceneObject? _pressed;
    private double _pressTime;
    private Vector2 _pressPlace;
    private bool _isOverControl = true;

    /// <summary>The present touch drags the building, at this many cells from its first.</summary>
    private bool _isGripped;
    private Vector2 _grip;
    private Vector2 _fingerCell;

    private static UserInput Touch => UserInput.GetInstance();

    public void Frame()
    {
        if (Touch.mouseDown())
        {
            Press();
        }
        if (_isOverControl || Touch.touchCount() == 0)
        {
            return;
        }
        if (Touch.mouseUp())
        {
            Release();
            return;
        }
        if (_held == null && _pressed != null && cameraMove.GetIsSelect() && Time.Now - _pressTime >= _longPress)
        {
            Take(_pressed, isAnnounced: false);
            Grip();
        }
        if (_isGripped)
        {
            Drag();
        }
    }

    private void Press()
    {
        _isOverControl = cameraMove.GetTouchUI();
        if (_isOverControl)
        {
            return;
        }
        cameraMove.SetIsOnInput(true);
        cameraMove.SetIsSelect(true);
        (_pressed, _pressTime, _pressPlace) = (Fingertip.FindBuilding(camera), Time.Now, Fingertip.Place);
        if (_held != null && _pressed == _held)
        {
            Grip();
        }
    }

    private void Release()
    {
        if (_isGripped)
        {
            LetGo();
            return;
        }
        var target = Fingertip.FindBuilding(camera);
        if (_held != null)
        {
            var way = Vector2.Abs(Fingertip.Place - _pressPlace);
            if (!view.IsPlacing && way.X < _tapReach && way.Y < _tapReach)
            {
                DownMove();
                if (target != null && LayoutGridView.RecordOf(target) is { SeverID: not _core })
                {
                    Take(target);
                }
            }
        }
        else if (cameraMove.GetIsSelect() && _pressed == null)
        {
            Forget();
        }
        else if (cameraMove.GetIsSelect() && target == _pressed && Time.Now - _pressTime < _tapSeconds)
        {
            SoundController.singleton.ClickBuilding(LayoutGridView.RecordOf(_pressed!)?.buildingID ?? 0);
            Take(_pressed!);
        }
        LetGo();
    }

    /// <summary>Nothing is chosen any more.</summary>
    private void Forget()
    {
        if (Chosen != null)
        {
            var id = LayoutGridView.RecordOf(Chosen)?.SeverID ?? 0;
            Chosen = null;
            HideRange();
            view.Tell(SysMessageTypes.SMT_MapLayoutBuilding_UnCheck, 0, id);
        }
    }

    private void Grip()
    {
        if (_held != null && Fingertip.FindCell(camera) is { } cell)
        {
            (_isGripped, _fingerCell, _grip) = (true, cell, cell - new Vector2(_record.posX, _record.posY));
            cameraMove.SetMoveObj(true);
            cameraMove.SetMovecamera(false);
        }
    }

    private void LetGo()
    {
        _isGripped = false;
        cameraMove.SetIsOnInput(false);
        cameraMove.SetMoveObj(false);
        cameraMove.SetMovecamera(false);
    }

    /// <summary>Takes the building to the finger's cell. The camera follows at the edge of the screen.</summary>
    private void Drag()
    {
        cameraMove.DownMouseCamera(Touch.mousePostion(0));
        if (Fingertip.FindCell(camera) is not { } cell || cell == _fingerCell)
        {
            return;
        }
        var place = cell - _grip;
        if (place.X < 1 || place.Y < 1 || place.X + _size.X > Data.mapLayoutWidth || place.Y + _size.Y > Data.mapLayoutHeight)
        {
            return;
        }
        _fingerCell = cell;
        (_record.posX, _record.posY) = ((short)place.X, (short)place.Y);
        Follow(place, view.MayStand(place, _size, LayoutGridView.IsSmall(_held!)));
    }

    /// <summary>Over free ground where it can't stand the building floats, else it goes from cell to cell.</summary>
    private void Follow(Vector2 place, bool isFitting)
    {
        var wasAstray = _isAstray;
        _isAstray = !isFitting && Data.GetMapLayoutGrid()[(int)place.X, (int)place.Y].GridType != MapGridData.Covered;
        Buildings.SetColor(_held!, isFitting ? gridG : gridR);
        view.OnMoved(_record, isFitting);
        view.ClearLand(new Rect(place.X, place.Y, _size.X, _size.Y));
        _glide?.Kill();
        var target = Buildings.CenterOf(place, _size, _height);
        if (_isAstray || (isFitting && wasAstray))
        {
            _glide = _held!.Transform.TweenPosition(target, _isAstray ? _astraySeconds : _backSeconds);
            return;
        }
        _held!.Transform.Position = target;
        SoundController.singleton.MoveBuilding(_record.buildingID);
    }
}
