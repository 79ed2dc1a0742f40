namespace Vantor.UI.Guide;

/// <summary>The finger of the tutorial, which taps a target again and again, or shows where to drag.</summary>
public sealed class GuideHand : Component
{
    private const float _tapSeconds = 0.35f;

    /// <summary>Rotations of the finger in degrees, by the side from which it comes.</summary>
    private const float _fromBelow = 24;
    private const float _fromAbove = 204;
    private const float _fromRight = 78;

    /// <summary>Offset from the target to the middle of an upright finger that touches the target.</summary>
    private static readonly Vector2 _touchingOffset = new(17, -69);
    private static readonly Vector2 _awayOffset = new(26, -95);

    /// <summary>Space that the finger needs between the middle of its target and the edge of the screen.</summary>
    private const float _fingerSpace = 128;

    /// <summary>Only targets that are wider than this are touched at their edge or from the side.</summary>
    private const float _wideTarget = 180;

    /// <summary>Targets that are closer than this to the lower edge of the screen aren't touched from below.</summary>
    private const float _lowerEdge = 120;

    private RectTransform _finger = null!;
    private Tween? _motion;

    /// <summary>Whether the target's name is below it. The finger then comes from above if there is room, so that the name can be read.</summary>
    public bool HasNameBelow { get; set; }

    private Vector2 HalfScreen => ((RectTransform)Element.Parent!).Size / 2;

    private RectTransform Element => (RectTransform)Transform;

    /// <summary>Returns the side from which the finger comes.</summary>
    /// <param name="target">Position of the target, from the middle of the screen.</param>
    /// <param name="width">Width of the target.</param>
    /// <param name="isMirrored">Whether left and right are swapped. Usually the finger comes from below right or above left.</param>
    public (bool IsAbove, bool IsLeft) GetFingerSide(Vector2 target, float width, bool isMirrored)
    {
        if (!isMirrored && ComesFromRight(target, width))
        {
            return (IsAbove: false, IsLeft: false);
        }
        var isAbove = IsLow(target) || (HasNameBelow && target.Y + _fingerSpace < HalfScreen.Y);
        var isLeft = isMirrored != isAbove;
        var hasRoom = (isLeft ? -target.X : target.X) + _fingerSpace <= HalfScreen.X;
        return (isAbove, hasRoom ? isLeft : !isLeft);
    }

    /// <summary>Points at a target. A wide target is touched at its edge, so that its text can be read.</summary>
    /// <param name="target">Position of the target, from the middle of the screen.</param>
    /// <param name="isMirrored">Whether left and right are swapped. Usually the finger comes from below right or above left.</param>
    public void PointAt(Vector2 target, Vector2 size, bool isMirrored)
    {
        const float inset = 16;
        const float overlap = 6; // so that the fingertip lies on the target
        const float fingerLength = 164;
        var isFromRight = !isMirrored && ComesFromRight(target, size.X);
        var (isAbove, isLeft) = GetFingerSide(target, size.X, isMirrored);
        var edgeOffset = size.X > _wideTarget && size.X > 2 * size.Y ? (size.Y / 2) - overlap : 0;
        Element.AnchoredPosition = isFromRight
            ? target with { X = MathF.Min(target.X + (size.X / 2) - inset, HalfScreen.X - fingerLength) }
            : target with { Y = target.Y + (isAbove ? edgeOffset : -edgeOffset) };
        Element.LocalScale = new Vector3(isLeft == isAbove ? 1 : -1, 1, 1); // mirrors the finger if it comes from below left or above right
        var angle = isAbove ? _fromAbove : _fromBelow;
        StartTapping(isFromRight ? _fromRight : angle);
    }

    /// <summary>Moves the finger along a path, again and again.</summary>
    /// <param name="path">Returns the position for a progress from 0 to 1.</param>
    /// <param name="follow">Called with the position of the finger whenever it moves.</param>
    public void Drag(Func<float, Vector2> path, Action<Vector2> follow)
    {
        const float seconds = 1.6f;
        const float endWithPause = 1.25f; // beyond 1, so that the finger rests at the end before it starts again
        var progress = 0f;
        _motion?.Kill();
        Element.LocalScale = Vector3.One;
        _finger.AnchoredPosition = RotateVector(_touchingOffset, _fromBelow);
        _finger.LocalEulerAngles = new Vector3(0, 0, _fromBelow);
        _motion = Tween.To(() => progress, value =>
        {
            progress = value;
            Element.AnchoredPosition = path(Math.Clamp(value, 0, 1));
            follow(Element.AnchoredPosition);
        }, endWithPause, seconds).SetEase(Ease.InOutSine).SetLoops(-1);
    }

    protected override void Created()
    {
        _finger = (RectTransform)Transform.Find("Finger")!;
        var ripple = Transform.Find("Ripple")!;
        ripple.LocalScale = new Vector3(0.4f);
        ripple.TweenScale(1.2f, _tapSeconds * 2).SetEase(Ease.OutQuad).SetLoops(-1);
    }

    protected override void Destroyed() => _motion?.Kill();

    private void StartTapping(float angle)
    {
        _finger.LocalEulerAngles = new Vector3(0, 0, angle);
        _finger.AnchoredPosition = RotateVector(_awayOffset, angle);
        _motion?.Kill();
        _motion = _finger.TweenAnchoredPosition(RotateVector(_touchingOffset, angle), _tapSeconds).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
    }

    private static Vector2 RotateVector(Vector2 vector, float angle) => Vector2.Transform(vector, Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));

    private bool IsLow(Vector2 target) => target.Y + HalfScreen.Y < _lowerEdge;

    /// <summary>Whether the finger comes from the right, as it does for wide buttons at the lower edge. From above, it would cover their price.</summary>
    private bool ComesFromRight(Vector2 target, float width)
    {
        const float room = 100;
        return IsLow(target) && width > _wideTarget && target.X + (width / 2) + room < HalfScreen.X;
    }
}
