namespace Vantor.UI.Guide;

/// <summary>The finger of the tutorial, which taps a target again and again, or shows where to drag.</summary>
public sealed class GuideHand : Component
{
    private const float _tapSeconds = 0.35f;

    /// <summary>Rotations of the finger in degrees, by the side from which it comes.</summary>
    private const float _fromBelow = 24;
    private const float _fromAbove = 204;
    private const float _fromRight = 78;

    /// <summary>Offset from the target to the centre of an upright finger that touches it. Between touches, it is <see cref="_away"/>.</summary>
    private static readonly Vector2 _touching = new(17, -69);
    private static readonly Vector2 _away = new(26, -95);

    /// <summary>Space that a finger from above or below needs beside its target.</summary>
    private const float _reach = 128;

    private const float _wide = 180;

    /// <summary>Targets that are closer than this to the lower edge of the screen are touched from above.</summary>
    private const float _low = 120;

    private RectTransform _finger = null!;
    private Tween? _motion;

    /// <summary>Whether the target's name is below it. The finger then comes from above if there is room, so that the name can be read.</summary>
    public bool HasNameBelow { get; set; }

    private Vector2 HalfScreen => ((RectTransform)Place.Parent!).Size / 2;

    private RectTransform Place => (RectTransform)Transform;

    /// <summary>Returns the side from which the finger comes. The finger changes sides if it would leave the screen.</summary>
    /// <param name="width">Width of the target.</param>
    /// <param name="isMirrored">Whether to use the other side: the left, or the right if the finger comes from above.</param>
    public (bool IsAbove, bool IsLeft) WayTo(Vector2 place, float width, bool isMirrored)
    {
        if (!isMirrored && ComesFromRight(place, width))
        {
            return (false, false);
        }
        var isAbove = IsLow(place) || (HasNameBelow && place.Y + _reach < HalfScreen.Y);
        var isLeft = isMirrored != isAbove;
        return (isAbove, isLeft == ((isLeft ? -place.X : place.X) + _reach <= HalfScreen.X));
    }

    /// <summary>Points at a target. A wide target is touched at its edge, so that its text can be read.</summary>
    public void PointAt(Vector2 place, Vector2 size, bool isMirrored)
    {
        const float inset = 16;
        const float fingerLength = 164;
        var isBeside = !isMirrored && ComesFromRight(place, size.X);
        var (isAbove, isLeft) = WayTo(place, size.X, isMirrored);
        var inwards = size.X > _wide && size.X > 2 * size.Y ? (size.Y / 2) + 8 : 0;
        Place.AnchoredPosition = isBeside
            ? place with { X = MathF.Min(place.X + (size.X / 2) - inset, HalfScreen.X - fingerLength) }
            : place with { Y = place.Y + (isAbove ? inwards : -inwards) };
        Place.LocalScale = new Vector3(isLeft == isAbove ? 1 : -1, 1, 1);
        StartTapping(isBeside ? _fromRight : isAbove ? _fromAbove : _fromBelow);
    }

    /// <param name="follow">Called with the position of the finger whenever it moves.</param>
    public void Drag(Func<float, Vector2> way, Action<Vector2> follow)
    {
        const float seconds = 1.6f;
        const float endWithPause = 1.25f;
        var at = 0f;
        _motion?.Kill();
        Place.LocalScale = Vector3.One;
        _finger.AnchoredPosition = RotateVector(_touching, _fromBelow);
        _finger.LocalEulerAngles = new Vector3(0, 0, _fromBelow);
        _motion = Tween.To(() => at, value =>
        {
            at = value;
            Place.AnchoredPosition = way(Math.Clamp(value, 0, 1));
            follow(Place.AnchoredPosition);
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
        _finger.AnchoredPosition = RotateVector(_away, angle);
        _motion?.Kill();
        _motion = _finger.TweenAnchoredPosition(RotateVector(_touching, angle), _tapSeconds).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
    }

    private static Vector2 RotateVector(Vector2 way, float angle) => Vector2.Transform(way, Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));

    private bool IsLow(Vector2 place) => place.Y + HalfScreen.Y < _low;

    /// <summary>Whether the finger comes from the right. It does so for wide buttons at the lower edge, which have their price above them.</summary>
    private bool ComesFromRight(Vector2 place, float width)
    {
        const float room = 100;
        return IsLow(place) && width > _wide && place.X + (width / 2) + room < HalfScreen.X;
    }
}
