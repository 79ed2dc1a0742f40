using Vantor.Data.Config;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.Game.Map;

/// <summary>One finger moves the camera, two change its height. The mouse wheel comes as two fingers as well.</summary>
public sealed partial class CameraMove
{
    private const float _pinchThreshold = 5;
    private const float _tapThreshold = 10;
    private const float _zoomStep = 1 / 22f;
    private const float _zoomSeconds = 0.1f;

    // How far along an arena the camera goes: beyond its ends lies the sea.
    private const float _arenaFrom = 93;
    private const float _arenaTo = 108;

    /// <summary>What the live view says. The operations below change one thing of it.</summary>
    private CameraRules _rules = CameraRules.Still;

    /// <summary>The first finger went down on a control.</summary>
    private bool IsTouchUI;

    /// <summary>It drags the camera.</summary>
    private bool movecamera;
    private bool moveObj;
    private bool cameraMoveLock = true;
    private bool IsSelect;

    /// <summary>Where the step of the present drag began.</summary>
    private Vector2 first;
    private float oldDistance;

    /// <summary>The player has moved it since the game did so last.</summary>
    public bool IsMoved { get; set; }

    /// <summary>All that a view says about the camera when it begins.</summary>
    public void Follow(CameraRules rules)
    {
        _rules = rules;
        SetMovecamera(false);
        Camera2State(rules.ShowsMarks);
        SetCameraAudioDistance(rules.HearsGround ? ParameterMgr.GetInstance().GetParameterGruopMgr().Global.WwiseListenerPos : 0);
    }

    /// <summary>Something else is being moved by touch.</summary>
    public void SetMoveObj(bool isMoving) => moveObj = isMoving;

    public void SetMovecamera(bool isMoving) => movecamera = isMoving;

    /// <summary>False holds the camera, for the tutorial.</summary>
    public void SetCameraMoveLock(bool isFree) => cameraMoveLock = isFree;

    /// <summary>The touch may still be a tap on a building. Cleared here when it becomes a drag or a pinch.</summary>
    public void SetIsSelect(bool isTap) => IsSelect = isTap;

    public bool GetIsSelect() => IsSelect;

    /// <summary>The lowest height from which the camera still comes nearer, and the highest from which it still rises.</summary>
    public void SetLimit(int min, int max) => _rules = _rules with { minY = min, maxY = max };

    /// <summary>The first finger is on a control. To the wheel what floats over a building is none.</summary>
    public bool GetTouchUI() => Input.Touches.Length > 0 && Pointers.IsOverInterface(Input.Touches[0].FingerId) && !MapData.GetInstance().GetUiStop()
        && !(Input.Touches[0].IsArtificial && IsOnTip(Input.Touches[0].Position));

    /// <summary>While a building is dragged to the edge of the screen, the camera goes there.</summary>
    public void DownMouseCamera(Vector3 pointer)
    {
        const float edge = 0.2f;
        const float step = 0.4f;
        if (GetTouchUI() || !cameraMoveLock)
        {
            return;
        }
        var x = pointer.X / Screen.Width;
        var y = pointer.Y / Screen.Height;
        var aside = x >= 1 - edge ? step : x <= edge ? -step : 0;
        var ahead = y >= 1 - edge ? step : y <= edge ? -step : 0;
        TryMove(new Vector3(aside, 0, -aside));
        TryMove(new Vector3(ahead, 0, ahead));
    }

    private static bool IsOnTip(Vector2 point) => Pointers.HitFirst(point) is var hit && hit != null && hit.GetComponentInParent<BuildingTipBase>() != null;

    private void FollowTouches()
    {
        var input = UserInput.GetInstance();
        if (input.touchCount() >= 2)
        {
            IsSelect = false;
        }
        else
        {
            oldDistance = 0; // the next pinch begins anew
        }
        var point = ScreenPoint(0);
        if (input.mouseDown())
        {
            IsTouchUI = GetTouchUI();
            movecamera = !IsTouchUI;
            first = point;
        }
        if (input.mouseUp())
        {
            IsTouchUI = movecamera = false;
        }
        if (_rules.isStadia && cameraMoveLock && !IsTouchUI && input.touchCount() == 2)
        {
            Pinch(point);
        }
        if (movecamera && _rules.operateCam && cameraMoveLock && input.touchCount() > 0)
        {
            Pan(point);
        }
    }

    private void Pinch(Vector2 center)
    {
        var distance = Vector2.Distance(ScreenPoint(0), ScreenPoint(1));
        var change = oldDistance == 0 ? 0 : distance - oldDistance;
        oldDistance = distance;
        if (change > _pinchThreshold && Transform.Position.Y >= _rules.minY)
        {
            Zoom(center, _zoomStep);
        }
        else if (change < -_pinchThreshold && Transform.Position.Y <= _rules.maxY)
        {
            Zoom(center, -_zoomStep);
        }
    }

    /// <summary>Goes this part of the way to what is seen at a point.</summary>
    private void Zoom(Vector2 point, float part)
    {
        if (GroundUnder(point) is { } ground)
        {
            IsMoved = true;
            Transform.TweenPosition(Transform.Position + ((ground - Transform.Position) * part), _zoomSeconds).OnComplete(OnTweenComplete);
        }
    }

    private void Pan(Vector2 point)
    {
        var place = Transform.Position;
        if (SceneController.Live is KingExpedtionView)
        {
            // The camera slides for as long as the finger is held away from where it began.
            Transform.Position = place with { X = Math.Clamp(place.X + ((first.X - point.X) / 710), 55, 65) };
            return;
        }
        if (_rules.isArena)
        {
            Transform.Position = place with { X = Math.Clamp(place.X + ((first.X - point.X) / 21.3f), _arenaFrom, _arenaTo) };
            first = point;
            return;
        }
        PanBases(point);
    }

    /// <summary>Aside first, then ahead. Where a base ends, the finger must come back before the camera moves on.</summary>
    private void PanBases(Vector2 point)
    {
        // From far up the first value would turn the drag around.
        var pointsPerUnit = MathF.Max(71 - (9 * Transform.Position.Y / 21.1f), 16);
        if (point.X != first.X)
        {
            var aside = (first.X - point.X) / pointsPerUnit;
            if (!TryMove(new Vector3(aside, 0, -aside)))
            {
                return;
            }
            NoTapBeyond(point.X - first.X);
            first.X = point.X;
        }
        if (point.Y != first.Y)
        {
            var ahead = (first.Y - point.Y) / pointsPerUnit;
            if (TryMove(new Vector3(ahead, 0, ahead)))
            {
                NoTapBeyond(point.Y - first.Y);
                first.Y = point.Y;
            }
        }
    }

    private void NoTapBeyond(float moved)
    {
        if (MathF.Abs(moved) > _tapThreshold)
        {
            IsSelect = false;
        }
    }

    private bool TryMove(Vector3 way)
    {
        var target = StayOverField(Transform.Position + way);
        if (!cameraLenMoveMapFight(target.X, target.Z, target))
        {
            return false;
        }
        Transform.Position = target;
        IsMoved = true;
        return true;
    }

    private static Vector2 ScreenPoint(int touch)
    {
        var point = UserInput.GetInstance().mousePostion(touch);
        return new Vector2(point.X, point.Y);
    }
}
