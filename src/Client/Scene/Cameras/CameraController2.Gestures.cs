namespace Vantor.Game;

/// <content>
/// What the player does with fingers and the mouse: drags the ground, pinches it with two fingers to zoom, or turns the mouse wheel. Only a sample scene
/// uses this camera.
/// </content>
public sealed partial class CameraController2
{
    /// <summary>Whether the player drags the ground. Only used for the debug text on the screen.</summary>
    private bool _isDraging;
    private Vector3 _dragStartCamPos;

    private bool _isPinching;

    /// <summary>The camera's distance from the ground when the pinch began.</summary>
    private float _pinchStartCameraZoom;

    /// <summary>The point of the ground that was between the fingers when the pinch began.</summary>
    private Vector3 _pinchStartIntersectionCenterPos;

    /// <summary>The point of the screen between the fingers.</summary>
    private Vector3 _pinchCenterCurrent;

    /// <summary>A point that approaches <see cref="_pinchCenterCurrent"/> gradually.</summary>
    private Vector3 _pinchCenterCurrentLerp;

    /// <summary>The distance between the fingers when the pinch began, as a fraction of the screen.</summary>
    private float _pinchDistanceStart;

    /// <summary>The present distance between the fingers, as a fraction of the screen.</summary>
    private float _pinchDistanceCurrent;

    /// <summary>A value that approaches <see cref="_pinchDistanceCurrent"/> gradually.</summary>
    private float _pinchDistanceCurrentLerp;

    /// <summary>Whether the mouse wheel is being turned. Always false at present, because the wheel counts as a pinch.</summary>
    private bool _isScrolling;

    private bool IsZooming => _isPinching || _isScrolling;

    /// <summary>Returns how far the ground moves when it is dragged from one point of the screen to another.</summary>
    public Vector3 GetDragVector(Vector3 dragStartPos, Vector3 dragCurPos) => GroundAt(dragCurPos) - GroundAt(dragStartPos);

    protected override void RegistEvent()
    {
        base.RegistEvent();
        inputController.onDragStart += OnDragStart;
        inputController.onDragUpdate += OnDragUpdate;
        inputController.onDragEnd += OnDragEnd;
    }

    protected override void UnRegistEvent()
    {
        base.UnRegistEvent();
        inputController.onDragStart -= OnDragStart;
        inputController.onDragUpdate -= OnDragUpdate;
        inputController.onDragEnd -= OnDragEnd;
    }

    protected override void OnPinchStart(Vector3 pinchCenter, float pinchDistance)
    {
        _isPinching = true;
        _pinchStartCameraZoom = curCameraZoom;
        _pinchStartIntersectionCenterPos = GroundAt(pinchCenter);
        _pinchCenterCurrent = _pinchCenterCurrentLerp = pinchCenter;
        _pinchDistanceStart = _pinchDistanceCurrent = _pinchDistanceCurrentLerp = pinchDistance;
        targetPosition = cam.Transform.Position;
    }

    protected override void OnPinchUpdate(Vector3 pinchCenter, float pinchDistance, float pinchStartDistance)
    {
        if (IsMovedByGame)
        {
            return;
        }
        _pinchCenterCurrent = pinchCenter;
        _pinchDistanceCurrent = pinchDistance;
        var isZoomingIn = pinchDistance > pinchStartDistance;
        var cameraDistance = MathF.Round(curCameraZoom);
        if (isZoomingIn ? cameraDistance <= _cameraZoomMin : cameraDistance >= _cameraZoomMax)
        {
            NotifyLimit(isZoomingIn);
        }
    }

    protected override void OnPinchStop() => _isPinching = false;

    /// <summary>Zooms in or out around the pointer. Not called at present, because the mouse wheel counts as a pinch.</summary>
    protected override void OnMouseScroll(Vector3 pos, float scrollDelta)
    {
        if (IsMovedByGame)
        {
            return;
        }
        var distance = curCameraZoom;
        var wantedDistance = ClampZoom(distance * MathF.Pow(0.95f, _zoomSpeed * scrollDelta));
        targetCameraZoom = wantedDistance;
        if (!isLock) // isLock: the camera follows an object
        {
            targetPosition += GetDragVector(Middle, pos) * ((distance - wantedDistance) / distance);
        }
        _isScrolling = true;
        var isZoomingIn = scrollDelta > 0;
        if (isZoomingIn ? _cameraZoomMin >= MathF.Round(distance) - 1 : _cameraZoomMax <= MathF.Round(distance) + 1)
        {
            NotifyLimit(isZoomingIn);
        }
    }

    protected override void OnMouseScrollStop() => _isScrolling = false;

    private void OnDragStart(Vector3 point)
    {
        _isDraging = true;
        targetPosition = _dragStartCamPos = cam.Transform.Position;
    }

    private void OnDragEnd(Vector3 point) => _isDraging = false;

    /// <summary>Moves the camera so that the ground stays under the finger.</summary>
    /// <param name="start">Where the finger was when the drag was recognised.</param>
    /// <param name="point">Where the finger is now.</param>
    /// <param name="offset">The finger's movement before the drag was recognised. It is added gradually, so that the ground doesn't jump.</param>
    private void OnDragUpdate(Vector3 start, Vector3 point, Vector3 offset) => targetPosition = _dragStartCamPos - GetDragVector(start, point + offset);

    /// <summary>Zooms so that the pinched point of the ground stays between the fingers.</summary>
    private void ZoomAroundFingers()
    {
        const float minSquaredMove = 30; // the middle between the fingers must move by more than 5.5 points, 0.5% of the screen's height
        if (Vector3.DistanceSquared(_pinchCenterCurrentLerp, _pinchCenterCurrent) <= minSquaredMove)
        {
            return; // a known weakness: a pinch around a fixed point doesn't zoom
        }
        if (showLog)
        {
            Log.Info("camera  isPinch");
        }
        var fraction = _isSmooth ? Math.Clamp(_moveSpeed * Time.Delta, 0, 1) : 1;
        _pinchCenterCurrentLerp = Vector3.Lerp(_pinchCenterCurrentLerp, _pinchCenterCurrent, fraction);
        _pinchDistanceCurrentLerp = float.Lerp(_pinchDistanceCurrentLerp, _pinchDistanceCurrent, fraction);
        targetCameraZoom = ClampZoom(_pinchStartCameraZoom * _pinchDistanceStart / MathF.Max(_pinchDistanceCurrentLerp, 0.0001f));
        if (!isLock) // isLock: the camera follows an object
        {
            targetPosition = cam.Transform.Position - (GroundAt(_pinchCenterCurrentLerp) - _pinchStartIntersectionCenterPos);
        }
    }
}
