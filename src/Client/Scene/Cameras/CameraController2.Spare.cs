namespace Vantor.Game;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class CameraController2
{
    private const float _moveSeconds = 0.5f;

    /// <summary>Makes the camera follow an object; null ends this.</summary>
    public void SetFollowTarget(SceneObject? followTarget) => _followTarget = followTarget;

    /// <summary>Sets whether this controller moves the camera.</summary>
    public void EnableCamera(bool isEnable) => Enabled = isEnable;

    /// <summary>Makes the camera look at a point, from a distance and a direction.</summary>
    /// <param name="zoom">Distance between the camera and the point.</param>
    /// <param name="smooth">Whether the camera glides to the new distance instead of jumping.</param>
    public void SetCameraPos(Vector3 lookTarget, float zoom, Vector3 rotation, bool smooth)
    {
        cam.Transform.EulerAngles = rotation;
        var distance = curCameraZoom;
        this.lookTarget = lookTarget;
        _targetCameraZoom = ClampZoom(zoom); // the field, because the property would also move the camera
        targetPosition = lookTarget - (Forward * _targetCameraZoom);
        cam.Transform.Position = smooth ? ClampToBoundaies(lookTarget - (Forward * distance)) : targetPosition;
        _movedByGameUntil = smooth ? Time.Now + _moveSeconds : 0;
        if (showLog)
        {
            Log.Info($"[SetCameraPos]  lookTarget :{lookTarget}, targetZoom :{zoom}, curZoom:{distance}, cameraPos:{cam.Transform.Position}");
        }
    }

    /// <summary>Makes the camera look at a point. The camera jumps there, but glides if it is following an object and zooming.</summary>
    public void LookAtTarget(Vector3 pos)
    {
        const float zoomTolerance = 2;
        lookTarget = pos;
        targetPosition = pos - (Forward * ClampZoom(_targetCameraZoom));
        var isZooming = MathF.Abs(curCameraZoom - _targetCameraZoom) >= zoomTolerance;
        if (!isLock || !isZooming) // isLock: the camera follows an object
        {
            cam.Transform.Position = targetPosition;
        }
    }

    /// <summary>Sets the distance between the camera and the point at which it looks.</summary>
    public void SetCameraZoom(float value)
    {
        if (showLog)
        {
            Log.Info($"SetCameraZoom {value}");
        }
        targetCameraZoom = value; // also moves the camera, unless it follows an object
        targetPosition = curLookTarget - (Forward * ClampZoom(value)); // curLookTarget: the point that is now in the middle of the screen
    }
}
