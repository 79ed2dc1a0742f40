namespace Vantor.UI.Guide;

/// <summary>The finger that taps at a place, again and again, or shows a way to drag.</summary>
public sealed class GuideHand : Component
{
    private const float _beat = 0.35f;
    private const float _turn = 24;

    /// <summary>From the place to the middle of the finger that touches it, and of the one that is about to.</summary>
    private static readonly Vector2 _touching = new(44, -56);
    private static readonly Vector2 _away = new(62, -76);

    /// <summary>So near to the lower edge the finger comes from above.</summary>
    private const float _low = 120;

    private RectTransform _finger = null!;
    private Tween? _motion;

    private RectTransform Place => (RectTransform)Transform;

    public bool ComesFromAbove(Vector2 place) => place.Y + (((RectTransform)Place.Parent!).Size.Y / 2) < _low;

    /// <param name="isMirrored">The finger comes from the other side: from the left, or from the right when it comes from above.</param>
    public void PointAt(Vector2 place, bool isMirrored)
    {
        var side = ComesFromAbove(place) ? -1 : 1;
        Place.AnchoredPosition = place;
        Place.LocalScale = new Vector3(isMirrored ? -1 : 1, 1, 1);
        _finger.LocalEulerAngles = new Vector3(0, 0, side > 0 ? _turn : _turn + 180);
        _finger.AnchoredPosition = _away * side;
        _motion?.Kill();
        _motion = _finger.TweenAnchoredPosition(_touching * side, _beat).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
    }

    /// <param name="follow">Told where the finger is.</param>
    public void Drag(Func<float, Vector2> way, Action<Vector2> follow)
    {
        const float seconds = 1.6f;
        const float withRest = 1.25f;
        var at = 0f;
        _motion?.Kill();
        Place.LocalScale = Vector3.One;
        _finger.AnchoredPosition = _touching;
        _finger.LocalEulerAngles = new Vector3(0, 0, _turn);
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
}
