namespace Vantor.Engine;

/// <summary>
/// Turns the mouse wheel into two fingers: one rests under the pointer, the other parts from it (wheel away from the
/// player) or approaches it over a few frames.
/// </summary>
internal sealed class WheelFingers
{
    private const int _framesPerNotch = 3;

    /// <summary>The game takes more than 5 points a frame for a pinch.</summary>
    private const float _pointsPerFrame = 12;

    private const float _shortest = 200;
    private const float _middle = 800;
    private const float _longest = 1400;

    /// <summary>Kept between pinches, because the game compares a new one with where the last one ended.</summary>
    private float _distance = _middle;

    /// <summary>Frames still to move, negative when approaching.</summary>
    private float _due;
    private bool _areDown;
    private Vector2 _place;

    /// <summary>False when there are no artificial fingers in this frame. They give way to a real one.</summary>
    public bool Update(float wheel, Vector2 pointer, bool isTouched, List<Touch> touches)
    {
        _due = isTouched ? 0 : (_due * wheel < 0 ? 0 : _due) + (wheel * _framesPerNotch);
        var step = Math.Abs(_due) < 1 ? 0 : Math.Sign(_due);
        var next = _distance + (step * _pointsPerFrame);
        if (!_areDown)
        {
            if (step == 0)
            {
                return false;
            }
            _areDown = true;
            _place = pointer;
            _distance = next is < _shortest or > _longest ? _middle : _distance;
            Add(touches, TouchPhase.Began, TouchPhase.Began, 0);
        }
        else if (step == 0 || next is < _shortest or > _longest)
        {
            _areDown = false;
            Add(touches, TouchPhase.Ended, TouchPhase.Ended, 0);
        }
        else
        {
            _due -= step;
            _distance = next;
            Add(touches, TouchPhase.Stationary, TouchPhase.Moved, step * _pointsPerFrame);
        }
        return true;
    }

    public void Reset() => (_distance, _due, _areDown) = (_middle, 0, false);

    private void Add(List<Touch> touches, TouchPhase resting, TouchPhase moving, float moved)
    {
        touches.Add(new Touch(0, _place, default, resting, IsArtificial: true));
        touches.Add(new Touch(1, _place + new Vector2(_distance, 0), new Vector2(moved, 0), moving, IsArtificial: true));
    }
}
