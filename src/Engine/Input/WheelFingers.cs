namespace Vantor.Engine;

/// <summary>Turns the mouse wheel into two artificial fingers, so that it zooms like a pinch. The first finger rests under the pointer.</summary>
internal sealed class WheelFingers
{
    /// <summary>Number of steps that the second finger moves for each notch of the wheel.</summary>
    private const int _stepsPerNotch = 3;

    /// <summary>Speed of the second finger. If there are fewer frames per second, it moves several steps in each frame.</summary>
    private const int _stepsPerSecond = 60;

    /// <summary>Length of a step in screen points. The game recognises a pinch from more than 5 points per frame.</summary>
    private const float _pointsPerStep = 12;

    // Distances between the fingers, in screen points.
    private const float _minDistance = 200;
    private const float _startDistance = 800;
    private const float _maxDistance = 1400;

    /// <summary>Distance between the fingers. It is kept for the next pinch, because a sudden change of the distance would zoom.</summary>
    private float _distance = _startDistance;

    /// <summary>Number of steps that the second finger still has to move; negative if it moves towards the first finger.</summary>
    private float _remainingSteps;
    private bool _areDown;
    private Vector2 _restingPosition;

    /// <summary>Adds the artificial fingers to the frame's touches. Returns false if there are none. A real finger ends them.</summary>
    /// <param name="wheel">Notches of the wheel in this frame, positive away from the player.</param>
    /// <param name="pointer">The pointer's position in screen points.</param>
    /// <param name="seconds">Seconds since the last frame.</param>
    /// <param name="isTouched">Whether a real finger is on the screen.</param>
    /// <param name="touches">The list to which the artificial fingers are added.</param>
    public bool Update(float wheel, Vector2 pointer, float seconds, bool isTouched, List<Touch> touches)
    {
        if (isTouched || _remainingSteps * wheel < 0) // a real finger, or the wheel has changed its direction
        {
            _remainingSteps = 0;
        }
        _remainingSteps += isTouched ? 0 : wheel * _stepsPerNotch;
        var maxSteps = MathF.Max(MathF.Round(seconds * _stepsPerSecond), 1);
        var steps = Math.Clamp(MathF.Truncate(_remainingSteps), -maxSteps, maxSteps);
        var next = _distance + (steps * _pointsPerStep);
        if (!_areDown)
        {
            if (steps == 0)
            {
                return false;
            }
            if (next is < _minDistance or > _maxDistance)
            {
                _distance = _startDistance;
                return false; // there are no fingers in this frame, so that the game doesn't take the new distance for a pinch
            }
            _areDown = true;
            _restingPosition = pointer;
            Add(touches, TouchPhase.Began, TouchPhase.Began, 0);
        }
        else if (steps == 0 || next is < _minDistance or > _maxDistance)
        {
            _areDown = false;
            Add(touches, TouchPhase.Ended, TouchPhase.Ended, 0);
        }
        else
        {
            _remainingSteps -= steps;
            _distance = next;
            Add(touches, TouchPhase.Stationary, TouchPhase.Moved, steps * _pointsPerStep);
        }
        return true;
    }

    public void Reset() => (_distance, _remainingSteps, _areDown) = (_startDistance, 0, false);

    /// <summary>Adds the resting and the moving finger with their phases. <paramref name="moved"/> is the second finger's movement in this frame.</summary>
    private void Add(List<Touch> touches, TouchPhase resting, TouchPhase moving, float moved)
    {
        touches.Add(new Touch(0, _restingPosition, default, resting, IsFromWheel: true));
        touches.Add(new Touch(1, _restingPosition + new Vector2(_distance, 0), new Vector2(moved, 0), moving, IsFromWheel: true));
    }
}
