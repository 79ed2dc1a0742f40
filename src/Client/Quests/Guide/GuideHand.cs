namespace Vantor.UI.Guide;

/// <summary>The finger that taps at a place, again and again, or shows a way to drag.</summary>
public sealed class GuideHand : Component
{
    private const float _beat = 0.35f;

    /// <summary>How the finger leans, in degrees, by where it comes from.</summary>
    private const float _fromBelow = 24;
    private const float _fromAbove = 204;
    private const float _fromRight = 78;

    /// <summary>From the tip to the middle of an upright finger that touches its place, and of one that is about to.</summary>
    private static readonly Vector2 _touching = new(17, -69);
    private static readonly Vector2 _away = new(26, -95);

    /// <summary>How far to its side a finger reaches that comes from above or below.</summary>
    private const float _reach = 128;

    private const float _wide = 180;

    /// <summary>So near to the lower edge the finger comes from above.</summary>
    private const float _low = 120;

    private RectTransform _finger = null!;
    private Tween? _motion;

    /// <summary>What is touched has its name below it, which is to be read: the finger comes from above if there is room.</summary>
    public bool HasNameBelow { get; set; }

    private Vector2 HalfScreen => ((RectTransform)Place.Parent!).Size / 2;

    private RectTransform Place => (RectTransform)Transform;

    /// <summary>Where the finger comes from. It goes over to the other side rather than off the screen.</summary>
    /// <param name="width">Of what is touched.</param>
    /// <param name="isMirrored">The other side is wanted: the left, or the right when the finger comes from above.</param>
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

    /// <summary>A wide target is touched at its edge: what stands on it can be read.</summary>
    public void PointAt(Vector2 place, Vector2 size, bool isMirrored)
    {
        const float edge = 16;
        const float lying = 164;
        var isBeside = !isMirrored && ComesFromRight(place, size.X);
        var (isAbove, isLeft) = WayTo(place, size.X, isMirrored);
        var inwards = size.X > _wide && size.X > 2 * size.Y ? (size.Y / 2) + 8 : 0;
        Place.AnchoredPosition = isBeside
            ? place with { X = MathF.Min(place.X + (size.X / 2) - edge, HalfScreen.X - lying) }
            : place with { Y = place.Y + (isAbove ? inwards : -inwards) };
        Place.LocalScale = new Vector3(isLeft == isAbove ? 1 : -1, 1, 1);
        Lean(isBeside ? _fromRight : isAbove ? _fromAbove : _fromBelow);
    }

    /// <param name="follow">Told where the finger is.</param>
    public void Drag(Func<float, Vector2> way, Action<Vector2> follow)
    {
        const float seconds = 1.6f;
        const float withRest = 1.25f;
        var at = 0f;
        _motion?.Kill();
        Place.LocalScale = Vector3.One;
        _finger.AnchoredPosition = Turn(_touching, _fromBelow);
        _finger.LocalEulerAngles = new Vector3(0, 0, _fromBelow);
        _motion = Tween.To(() => at, value =>
        {
            at = value;
            Place.AnchoredPosition = way(Math.Clamp(value, 0, 1));
            follow(Place.AnchoredPosition);
        }, withRest, seconds).SetEase(Ease.InOutSine).SetLoops(-1);
    }

    protected override void Created()
    {
        _finger = (RectTransform)Transform.Find("Finger")!;
        var ripple = Transform.Find("Ripple")!;
        ripple.LocalScale = new Vector3(0.4f);
        ripple.TweenScale(1.2f, _beat * 2).SetEase(Ease.OutQuad).SetLoops(-1);
    }

    protected override void Destroyed() => _motion?.Kill();

    private void Lean(float angle)
    {
        _finger.LocalEulerAngles = new Vector3(0, 0, angle);
        _finger.AnchoredPosition = Turn(_away, angle);
        _motion?.Kill();
        _motion = _finger.TweenAnchoredPosition(Turn(_touching, angle), _beat).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
    }

    private static Vector2 Turn(Vector2 way, float angle) => Vector2.Transform(way, Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));

    private bool IsLow(Vector2 place) => place.Y + HalfScreen.Y < _low;

    /// <summary>What a wide button costs stands above it.</summary>
    private bool ComesFromRight(Vector2 place, float width)
    {
        const float room = 100;
        return IsLow(place) && width > _wide && place.X + (width / 2) + room < HalfScreen.X;
    }
}
