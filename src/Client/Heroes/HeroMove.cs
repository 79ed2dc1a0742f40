using Vantor.Game.Map;

namespace Vantor.Game.Role;

/// <summary>Moves a figure on an island from corner to corner of a square on its building.</summary>
public sealed class HeroMove : RoleBase
{
    /// <summary>Half the width of the square, which leads around the tent of a hero camp.</summary>
    private const float _halfSide = 2.5f * BaseGrid.CellSize;

    /// <summary>Speed in units per second.</summary>
    private const float _speed = 2 * BaseGrid.CellSize;

    private const float _secondsToAppear = 2;
    private const float _turnSeconds = 0.5f;

    /// <summary>The points between which the figure walks, relative to the middle of the building. Left means larger x, and down larger y.</summary>
    private static readonly Dictionary<E_HeroStatus, Vector2> _positions = new()
    {
        [E_HeroStatus.DOWNLEFT] = new(_halfSide, _halfSide),
        [E_HeroStatus.DOWNRIGHT] = new(-_halfSide, _halfSide),
        [E_HeroStatus.TOPRIGHT] = new(-_halfSide, -_halfSide),
        [E_HeroStatus.TOPLEFT] = new(_halfSide, -_halfSide),
        [E_HeroStatus.CENTER] = Vector2.Zero,
    };

    /// <summary>For each corner, the heading in degrees and the next corner, in both directions around the square.</summary>
    private static readonly Dictionary<E_HeroStatus, (float Heading, E_HeroStatus To)[]> _walks = new()
    {
        [E_HeroStatus.DOWNLEFT] = [(180, E_HeroStatus.TOPLEFT), (-90, E_HeroStatus.DOWNRIGHT)],
        [E_HeroStatus.DOWNRIGHT] = [(90, E_HeroStatus.DOWNLEFT), (180, E_HeroStatus.TOPRIGHT)],
        [E_HeroStatus.TOPLEFT] = [(-90, E_HeroStatus.TOPRIGHT), (0, E_HeroStatus.DOWNLEFT)],
        [E_HeroStatus.TOPRIGHT] = [(0, E_HeroStatus.DOWNRIGHT), (90, E_HeroStatus.TOPLEFT)],
    };

    /// <summary>The heading in degrees and the corner for each way from the middle of the building.</summary>
    private static readonly (float Heading, E_HeroStatus To)[] _walksFromCenter =
        [(-45, E_HeroStatus.DOWNRIGHT), (45, E_HeroStatus.DOWNLEFT), (135, E_HeroStatus.TOPLEFT), (-135, E_HeroStatus.TOPRIGHT)];

    /// <summary>The point at which the figure stands or to which it walks; IDLE if unknown.</summary>
    private E_HeroStatus e_HeroStatus;

    /// <summary>Direction around the square: the index into the values of <see cref="_walks"/>.</summary>
    private int ran;

    /// <summary>Number of sides of the square that the figure still has to walk; 1 while it stands.</summary>
    private int step;

    /// <summary>Whether the figure was stopped, and doesn't begin another step.</summary>
    private bool stopStep;

    /// <summary>Whether the figure stands; otherwise it walks.</summary>
    private bool waiting = true;
    private Tween? tween;

    /// <summary>Height of the figure above the ground.</summary>
    private float heroY;
    private Animator? _animator;

    /// <summary>Seconds for which the figure stands between two walks.</summary>
    private static int RandomPause => Random.Shared.Next(5, 16);

    /// <summary>Starts again from the beginning: the figure appears, stands for a while, then walks.</summary>
    public void SetInfo()
    {
        tween?.Kill();
        if (!waiting)
        {
            Play("_moveOver", "_move");
        }
        stopStep = false;
        waiting = true;
        e_HeroStatus = E_HeroStatus.IDLE;
        Begin();
    }

    public void Stop()
    {
        stopStep = true;
        tween?.Kill();
    }

    protected override void Created() => _animator = Owner.GetComponentInChildren<Animator>(includeInactive: true);

    protected override void Started()
    {
        if (tween == null)
        {
            Begin();
        }
    }

    protected override void Destroyed() => Stop();

    private void Begin()
    {
        Play("_born", "_move");
        heroY = Transform.LocalPosition.Y;
        Stand(_secondsToAppear, ChangeStatus);
    }

    /// <summary>Begins the next phase: the figure stands for a while, or walks one to three sides of the square.</summary>
    private void ChangeStatus()
    {
        if (stopStep)
        {
            return;
        }
        if (waiting)
        {
            step = 1;
            Stand(RandomPause, EndStep);
            return;
        }
        ran = Random.Shared.Next(2); // the direction around the square
        step = Random.Shared.Next(1, 4);
        forwardStep();
    }

    /// <summary>Turns the figure to the next corner and lets it walk there.</summary>
    private void forwardStep()
    {
        if (stopStep)
        {
            return;
        }
        if (e_HeroStatus == E_HeroStatus.IDLE)
        {
            e_HeroStatus = FindNearestPoint();
        }
        if (e_HeroStatus == E_HeroStatus.IDLE)
        {
            step = 1;
            waiting = true;
            Stand(RandomPause, EndStep);
            return;
        }
        var (heading, to) = e_HeroStatus == E_HeroStatus.CENTER ? _walksFromCenter[Random.Shared.Next(_walksFromCenter.Length)] : _walks[e_HeroStatus][ran];
        e_HeroStatus = to;
        Play("_move", "_moveOver");
        var isFacingCorner = MathF.Abs(MathF.IEEERemainder(Transform.LocalEulerAngles.Y - heading, 360)) < 1;
        if (isFacingCorner)
        {
            Walk(to);
            return;
        }
        tween = Transform.TweenLocalRotation(new Vector3(0, heading, 0), _turnSeconds).SetEase(Ease.Linear).OnComplete(() => Walk(to));
    }

    private void Walk(E_HeroStatus to)
    {
        var point = GetStatusPosi(to);
        var seconds = Vector3.Distance(Transform.LocalPosition, point) / _speed;
        tween = Transform.TweenLocalPosition(point, seconds).SetEase(Ease.Linear).OnComplete(EndStep);
    }

    private Vector3 GetStatusPosi(E_HeroStatus status) => new(_positions[status].X, heroY, _positions[status].Y);

    /// <summary>Walks on to the next corner, or changes between standing and walking after the last step.</summary>
    private void EndStep()
    {
        if (--step > 0)
        {
            forwardStep();
            return;
        }
        waiting = !waiting;
        if (waiting)
        {
            Play("_moveOver", "_move");
        }
        ChangeStatus();
    }

    /// <summary>Waits for some seconds, then calls <paramref name="next"/>.</summary>
    private void Stand(float seconds, Action next) =>
        tween = Tween.To(static () => 0f, static _ => { }, 1, seconds).SetTarget(Transform).OnComplete(next);

    /// <summary>Returns the point nearest to the figure, which may have been stopped on its way; IDLE if all points are too far away.</summary>
    private E_HeroStatus FindNearestPoint()
    {
        var position = new Vector2(Transform.LocalPosition.X, Transform.LocalPosition.Z);
        var nearest = _positions.MinBy(point => Vector2.Distance(point.Value, position));
        return Vector2.Distance(nearest.Value, position) < _halfSide ? nearest.Key : E_HeroStatus.IDLE;
    }

    /// <param name="staleTrigger">A trigger that may still be pending in the animator, but no longer applies.</param>
    private void Play(string trigger, string staleTrigger)
    {
        if (_animator != null)
        {
            _animator.ResetTrigger(staleTrigger);
            _animator.SetTrigger(trigger);
        }
    }
}
