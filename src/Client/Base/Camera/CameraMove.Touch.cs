using Vantor.Data.Config;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.Game.Map;

/// <content>The part that follows touches: one finger moves the camera, two change its height. The mouse wheel is reported as two fingers.</content>
public sealed partial class CameraMove
{
    /// <summary>By how many pixels the distance between two fingers has to change within a frame to zoom.</summary>
    private const float _pinchThreshold = 5;

    /// <summary>Movement of the wheel's artificial fingers for which the camera makes one step, in pixels. In slow frames, they move farther, and so does the camera.</summary>
    private const float _wheelPixelsPerStep = 24;

    /// <summary>By how many pixels a finger can move within a frame and still tap a building.</summary>
    private const float _tapThreshold = 10;

    /// <summary>Fraction of the way to the ground that the camera moves in one step of a zoom.</summary>
    private const float _zoomStep = 1 / 22f;
    private const float _zoomSeconds = 0.1f;

    // Limits of the camera's x in an arena. Beyond them, the sea would be visible.
    private const float _arenaMinX = 93;
    private const float _arenaMaxX = 108;

    /// <summary>Pixels that a finger has to move for the camera to move by one unit in an arena.</summary>
    private const float _arenaPixelsPerUnit = 21.3f;

    // Limits of the camera's x over the islands of the expedition.
    private const float _expeditionMinX = 55;
    private const float _expeditionMaxX = 65;

    /// <summary>Distance of the finger from its starting point, in pixels, at which the camera slides by one unit in each frame.</summary>
    private const float _expeditionSlidePixels = 710;

    /// <summary>The rules that the current view has set. Methods such as <see cref="SetLimit"/> change parts of them.</summary>
    private CameraRules _rules = CameraRules.Still;

    /// <summary>Whether the first finger went down on a control.</summary>
    private bool IsTouchUI;

    /// <summary>Whether the first finger drags the camera.</summary>
    private bool movecamera;

    /// <summary>Whether touches drag a building instead of the camera.</summary>
    private bool moveObj;

    /// <summary>Despite its name, true while touches can move the camera, and false while the tutorial holds the camera still.</summary>
    private bool cameraMoveLock = true;

    /// <summary>Whether the current touch may still be a tap on a building.</summary>
    private bool IsSelect;

    /// <summary>Screen point from which the next movement of the dragging finger is measured.</summary>
    private Vector2 first;

    /// <summary>Distance between two fingers in the last frame, in pixels; 0 before a pinch.</summary>
    private float oldDistance;

    /// <summary>Applies the camera rules of the live view.</summary>
    public void ApplyRules(CameraRules rules)
    {
        _rules = rules;
        SetMovecamera(isMoving: false);
        Camera2State(rules.ShowsLiftedBuildings);
        SetCameraAudioDistance(rules.HearsGround ? ParameterMgr.GetInstance().GetParameterGruopMgr().Global.WwiseListenerPos : 0);
    }

    /// <summary>Sets whether touches drag a building instead of the camera.</summary>
    public void SetMoveObj(bool isMoving) => moveObj = isMoving;

    /// <summary>Sets whether the first finger drags the camera.</summary>
    public void SetMovecamera(bool isMoving) => movecamera = isMoving;

    /// <summary>Sets whether touches can move the camera. The tutorial passes false to hold it still.</summary>
    public void SetCameraMoveLock(bool isFree) => cameraMoveLock = isFree;

    /// <summary>Sets whether the current touch may still be a tap on a building.</summary>
    public void SetIsSelect(bool isTap) => IsSelect = isTap;

    /// <summary>Whether the current touch may still be a tap on a building.</summary>
    public bool GetIsSelect() => IsSelect;

    /// <summary>Sets the lowest height at which the player can still zoom in, and the highest at which zooming out is possible.</summary>
    public void SetLimit(int min, int max) => _rules = _rules with { minY = min, maxY = max };

    /// <summary>
    /// Whether the first finger is on a control. False for the mouse wheel over a <see cref="BuildingTipBase"/>, so that the wheel zooms there. Also
    /// false while <see cref="MapData.GetUiStop"/> says that touches on controls reach what is behind them.
    /// </summary>
    public bool GetTouchUI() => Input.Touches.Length > 0 && Pointers.IsOverInterface(Input.Touches[0].FingerId) && !MapData.GetInstance().GetUiStop()
        && !(Input.Touches[0].IsFromWheel && IsOnTip(Input.Touches[0].Position));

    /// <summary>Moves the camera while the player drags a building to the edge of the screen.</summary>
    public void DownMouseCamera(Vector3 pointer)
    {
        var isHeldStill = !cameraMoveLock;
        if (isHeldStill || GetTouchUI())
        {
            return;
        }
        var sideways = StepNearEdge(pointer.X / Screen.Width);
        var forward = StepNearEdge(pointer.Y / Screen.Height);
        TryMove(new Vector3(sideways, 0, -sideways));
        TryMove(new Vector3(forward, 0, forward));
    }

    /// <summary>Returns the camera's step for a dragged building; 0 unless the pointer is near an edge of the screen.</summary>
    /// <param name="share">The pointer's position, from 0 to 1 across the screen.</param>
    private static float StepNearEdge(float share)
    {
        const float edgeShare = 0.2f;
        const float step = 0.4f;
        if (share >= 1 - edgeShare)
        {
            return step;
        }
        return share <= edgeShare ? -step : 0;
    }

    private static bool IsOnTip(Vector2 point) => Pointers.HitFirst(point) is var hit && hit != null && hit.GetComponentInParent<BuildingTipBase>() != null;

    /// <summary>Moves and zooms the camera with the player's fingers.</summary>
    private void FollowTouches()
    {
        var input = UserInput.GetInstance();
        if (input.touchCount() >= 2)
        {
            IsSelect = false;
        }
        else
        {
            oldDistance = 0; // the next pinch starts from its own distance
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
        var canMove = cameraMoveLock;
        var (canZoom, canPan) = (canMove && _rules.isStadia, canMove && _rules.operateCam);
        if (canZoom && !IsTouchUI && input.touchCount() == 2)
        {
            Pinch(point);
        }
        if (movecamera && canPan && input.touchCount() > 0)
        {
            Pan(point);
        }
    }

    /// <summary>Zooms in or out when two fingers move apart or together.</summary>
    /// <param name="point">Screen point of the first finger. The camera moves towards it or away from it.</param>
    private void Pinch(Vector2 point)
    {
        var distance = Vector2.Distance(ScreenPoint(0), ScreenPoint(1));
        var change = oldDistance == 0 ? 0 : distance - oldDistance;
        oldDistance = distance;
        if (change > _pinchThreshold && Transform.Position.Y >= _rules.minY)
        {
            Zoom(point, GetZoomShare(change));
        }
        else if (change < -_pinchThreshold && Transform.Position.Y <= _rules.maxY)
        {
            Zoom(point, -GetZoomShare(change));
        }
    }

    /// <summary>
    /// Returns the fraction of the way to the ground that the camera moves. The wheel can move it several steps at once, but not beyond its limits.
    /// </summary>
    /// <param name="change">By how many pixels the distance between the fingers has changed.</param>
    private float GetZoomShare(float change)
    {
        if (!Input.IsWheelTurning)
        {
            return _zoomStep;
        }
        var height = Transform.Position.Y;
        var limit = change > 0 ? 1 - (_rules.minY / height) : (_rules.maxY / height) - 1;
        return MathF.Max(MathF.Min(_zoomStep * MathF.Abs(change) / _wheelPixelsPerStep, limit), _zoomStep);
    }

    /// <summary>Moves the camera towards the ground at a screen point, by a fraction of the distance. A negative fraction moves the camera away.</summary>
    private void Zoom(Vector2 point, float share)
    {
        if (_camera.ScreenToGround(point) is { } ground)
        {
            Transform.TweenPosition(Transform.Position + ((ground - Transform.Position) * share), _zoomSeconds).OnComplete(OnTweenComplete);
        }
    }

    private void Pan(Vector2 point)
    {
        var position = Transform.Position;
        if (SceneController.Live is KingExpedtionView)
        {
            // The camera keeps sliding for as long as the finger is away from its starting point.
            Transform.Position = position with { X = Math.Clamp(position.X + ((first.X - point.X) / _expeditionSlidePixels), _expeditionMinX, _expeditionMaxX) };
            return;
        }
        if (_rules.isArena)
        {
            Transform.Position = position with { X = Math.Clamp(position.X + ((first.X - point.X) / _arenaPixelsPerUnit), _arenaMinX, _arenaMaxX) };
            first = point;
            return;
        }
        PanOverIslands(point);
    }

    /// <summary>Drags the camera, first sideways, then forward.</summary>
    private void PanOverIslands(Vector2 point)
    {
        const float minPixelsPerUnit = 16; // a negative value would reverse the drag
        var pixelsPerUnit = MathF.Max(71 - (9 * Transform.Position.Y / 21.1f), minPixelsPerUnit); // from higher up, the ground looks smaller
        if (point.X != first.X)
        {
            var sideways = (first.X - point.X) / pixelsPerUnit;
            if (!TryMove(new Vector3(sideways, 0, -sideways)))
            {
                return;
            }
            CancelTapIfMoved(point.X - first.X);
            first.X = point.X;
        }
        if (point.Y != first.Y)
        {
            var forward = (first.Y - point.Y) / pixelsPerUnit;
            if (TryMove(new Vector3(forward, 0, forward)))
            {
                CancelTapIfMoved(point.Y - first.Y);
                first.Y = point.Y;
            }
        }
    }

    private void CancelTapIfMoved(float moved)
    {
        if (MathF.Abs(moved) > _tapThreshold)
        {
            IsSelect = false;
        }
    }

    /// <summary>Moves the camera. Returns false if the limits of an island don't allow the movement.</summary>
    private bool TryMove(Vector3 movement)
    {
        var target = ClampToField(Transform.Position + movement);
        if (!cameraLenMoveMapFight(target.X, target.Z, target))
        {
            return false; // the target is outside of the limits
        }
        Transform.Position = target;
        return true;
    }

    private static Vector2 ScreenPoint(int touch)
    {
        var point = UserInput.GetInstance().mousePostion(touch);
        return new Vector2(point.X, point.Y);
    }
}
