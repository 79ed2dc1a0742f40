namespace Vantor.Engine;

/// <summary>Turns the mouse wheel into two artificial fingers, so that it zooms like a pinch. The first finger rests under the pointer.</summary>
internal sealed class WheelFingers
{
    /// <summary>Number of frames for which the second finger moves after each notch of the wheel.</summary>
    private const int _framesPerNotch = 3;

    /// <summary>Movement of the second finger per frame. The game recognises a pinch from more than 5 points per frame.</summary>
    private const float _pointsPerFrame = 12;

    // Distances between the fingers, in screen points.
    private const float _minDistance = 200;
    private const float _startDistance = 800;
    private const float _maxDistance = 1400;

    /// <summary>Distance between the fingers. It is kept for the next pinch, because a sudden change of the distance would zoom.</summary>
    private float _distance = _startDistance;

    /// <summary>Number of frames in which the second finger still has to move; negative if it moves towards the first finger.</summary>
    private float _remainingFrames;
    private bool _areDown;
    private Vector2 _restingPosition;

    /// <summary>Adds the artificial fingers to the frame's touches. Returns false if there are none. A real finger ends them.</summary>
    /// <param name="wheel">Notches of the wheel in this frame, positive away from the player.</param>
    /// <param name="pointer">The pointer's position in screen points.</param>
    /// <param name="isTouched">Whether a real finger is on the screen.</param>
    /// <param name="touches">The list to which the artificial fingers are added.</param>
    public bool Update(float wheel, Vector2 pointer, bool isTouched, List<Touch> touches)
    {
        if (isTouched || _remainingFrames * wheel < 0) // a real finger, or the wheel has changed its direction
        {
            _remainingFrames = 0;
        }
        _remainingFrames += isTouched ? 0 : wheel * _framesPerNotch;
        var step = Math.Abs(_remainingFrames) < 1 ? 0 : Math.Sign(_remainingFrames);
        var next = _distance + (step * _pointsPerFrame);
        if (!_areDown)
        {
            if (step == 0)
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
        else if (step == 0 || next is < _minDistance or > _maxDistance)
        {
            _areDown = false;
            Add(touches, TouchPhase.Ended, TouchPhase.Ended, 0);
        }
        else
        {
            _remainingFrames -= step;
            _distance = next;
            Add(touches, TouchPhase.Stationary, TouchPhase.Moved, step * _pointsPerFrame);
        }
        return true;
    }

    public void Reset() => (_distance, _remainingFrames, _areDown) = (_startDistance, 0, false);

    /// <summary>Adds the resting and the moving finger with their phases. <paramref name="moved"/> is the second finger's movement in this frame.</summary>
    private void Add(List<Touch> touches, TouchPhase resting, TouchPhase moving, float moved)
    {
        touches.Add(new Touch(0, _restingPosition, default, resting, IsFromWheel: true));
        touches.Add(new Touch(1, _restingPosition + new Vector2(_distance, 0), new Vector2(moved, 0), moving, IsFromWheel: true));
    }
}
