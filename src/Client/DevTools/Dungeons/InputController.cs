namespace Vantor.DevTools.Dungeons;

/// <summary>
/// Handles the mouse and the keys of the dungeon editor. Clicks and drags are sent as messages with the point of the ground below the pointer.
/// </summary>
public sealed class InputController : Component
{
    public readonly record struct OnLeftMouseUp(Vector3 position);

    /// <summary>The left button has been held for a while.</summary>
    public readonly record struct OnLeftMouseLongPress(Vector3 position);

    /// <summary>The left button is being held. Sent in each frame after the first.</summary>
    public readonly record struct OnLeftMouseMove(Vector3 position);

    public readonly record struct OnLeftMouseDown(Vector3 position);

    /// <summary>The right button has been pressed, not released as the name says.</summary>
    public readonly record struct OnRightMouseUp(Vector3 position);

    /// <summary>The Delete key was released. Other keys aren't reported.</summary>
    public readonly record struct OnKeyUp(Key _KeyCode);

    /// <summary>Seconds until a press counts as long.</summary>
    private const float _longPress = 0.8f;

    /// <summary>
    /// How far the camera moves when the pointer moves by one screen point, as a share of the view's size. Negative, because the camera moves in the
    /// opposite direction.
    /// </summary>
    private const float m_fHandToolSpeed = -0.002f;
    private const float _zoomSpeed = 2;
    private const float _minOrthographicSize = 8;
    private const float _maxOrthographicSize = 66;

    private Camera _camera = null!;

    /// <summary>The pointer's position in the last frame in which the middle button was held.</summary>
    private Vector2 m_vecLasMouseClickPosition;

    /// <summary>Seconds since the left button was pressed; null after the long press was sent.</summary>
    private float? _pressTime;

    private static bool IsOverInterface => Pointers.HitFirst(Input.PointerPosition) != null;

    /// <summary>The point of the ground below the pointer.</summary>
    private Vector3 Position => _camera.ScreenToRay(Input.PointerPosition).At(DungeonEditor.Height); // the camera's distance from the ground

    protected override void Started()
    {
        _camera = Camera.Main!;
        Input.MultiTouch = false; // otherwise the wheel would simulate two fingers, which would count as clicks
    }

    protected override void Destroyed() => Input.MultiTouch = true;

    protected override void Frame()
    {
        HandleLeftButton();
        if (Input.IsReleased(Key.Delete))
        {
            MessageBroker.Default.Publish(new OnKeyUp(Key.Delete));
        }
        if (Input.IsPressed(Key.MouseRight))
        {
            MessageBroker.Default.Publish(new OnRightMouseUp(Position));
        }
        if (Input.IsPressed(Key.MouseMiddle))
        {
            m_vecLasMouseClickPosition = Input.PointerPosition;
        }
        if (IsOverInterface)
        {
            return;
        }
        if (Input.Wheel != 0)
        {
            Zoom();
        }
        if (Input.IsHeld(Key.MouseMiddle))
        {
            Pan();
        }
    }

    private void HandleLeftButton()
    {
        if (Input.Touches.IsEmpty) // the left button counts as a finger
        {
            return;
        }
        switch (Input.Touches[0].Phase)
        {
            case TouchPhase.Began:
                _pressTime = 0;
                MessageBroker.Default.Publish(new OnLeftMouseDown(Position));
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled:
                MessageBroker.Default.Publish(new OnLeftMouseUp(Position));
                break;
            default:
                _pressTime += Time.Delta;
                if (_pressTime >= _longPress)
                {
                    _pressTime = null;
                    MessageBroker.Default.Publish(new OnLeftMouseLongPress(Position));
                }
                MessageBroker.Default.Publish(new OnLeftMouseMove(Position));
                break;
        }
    }

    private void Zoom()
    {
        foreach (var camera in _camera.Owner.GetComponentsInChildren<Camera>(includeInactive: true))
        {
            if (camera.Orthographic)
            {
                camera.OrthographicSize = Math.Clamp(camera.OrthographicSize - (Input.Wheel * _zoomSpeed), _minOrthographicSize, _maxOrthographicSize);
            }
            else
            {
                camera.FieldOfView -= Input.Wheel * _zoomSpeed;
            }
        }
    }

    /// <summary>Moves the camera so that the ground follows the pointer.</summary>
    private void Pan()
    {
        var movement = Input.PointerPosition - m_vecLasMouseClickPosition;
        m_vecLasMouseClickPosition = Input.PointerPosition;
        _camera.Transform.LocalPosition += Vector3.Transform(new Vector3(movement, 0), _camera.Transform.Rotation) * (m_fHandToolSpeed * (_camera.Orthographic ? _camera.OrthographicSize : _camera.FieldOfView));
    }
}
