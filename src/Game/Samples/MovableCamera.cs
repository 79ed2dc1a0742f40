using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>Lets the user move the camera over the ground with one finger, and zoom with two.</summary>
internal sealed class MovableCamera : Component
{
    private const float _minDistance = 14;
    private const float _maxDistance = 70;

    /// <summary>Height of the point at which the camera looks.</summary>
    private const float _targetHeight = 0.8f;

    /// <summary>How far the camera's target can move from the middle of the world.</summary>
    public float Reach = 18;

    private Camera _camera = null!;
    private Vector3 _target = new(0, _targetHeight, 0);
    private Vector3 _smoothedTarget = new(0, _targetHeight, 0);
    private Vector3 _velocity;

    /// <summary>Distance from the target as the user has set it. The camera begins farther away, and comes closer smoothly.</summary>
    private float _distance = 49.2f;
    private float _smoothedDistance = 90;
    private float _distanceVelocity;

    /// <summary>Moves the camera without turning it, so that it looks at a point.</summary>
    public void LookAt(Vector3 point) => (_target, _smoothedTarget) = (point, point);

    protected override void Created() => _camera = GetComponent<Camera>()!;

    protected override void LateFrame()
    {
        var touches = Input.Touches;
        if (touches.Length == 1 && touches[0].Phase == TouchPhase.Moved && !Pointers.IsOverInterface(touches[0].FingerId))
        {
            _target += PointOnGround(touches[0].Position - touches[0].Delta) - PointOnGround(touches[0].Position);
        }
        else if (touches.Length == 2)
        {
            var now = Vector2.Distance(touches[0].Position, touches[1].Position);
            var before = Vector2.Distance(touches[0].Position - touches[0].Delta, touches[1].Position - touches[1].Delta);
            _distance = Math.Clamp(_distance * before / MathF.Max(now, 1), _minDistance, _maxDistance);
        }
        _target = Vector3.Clamp(_target, new Vector3(-Reach, _targetHeight, -Reach), new Vector3(Reach, _targetHeight, Reach));
        _smoothedTarget = Approach.Smoothly(_smoothedTarget, _target, ref _velocity, 0.12f, Time.UnscaledDelta);
        _smoothedDistance = Approach.Smoothly(_smoothedDistance, _distance, ref _distanceVelocity, 0.35f, Time.UnscaledDelta);
        Transform.Position = _smoothedTarget - (Transform.Forward * _smoothedDistance);
    }

    private Vector3 PointOnGround(Vector2 point) => _camera.ScreenToGround(point) ?? _target;
}
