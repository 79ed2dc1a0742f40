namespace Vantor.UI.Guide;

/// <summary>A tip of the tutorial: a short sentence, and a robin that looks at the target.</summary>
public sealed class GuideTip : SkinPart
{
    private const float _toTheLeft = 214;
    private const float _toTheRight = 146;
    private const float _robinHeight = 126;
    private const float _flapSeconds = 0.35f;

    private Transform _robin = null!;

    /// <param name="place">World position of the tip.</param>
    /// <param name="pivot">The point of the tip that is placed there.</param>
    public void Say(string text, Vector3 place, Vector2 pivot)
    {
        var own = (RectTransform)Transform;
        Owner.GetComponentInChildren<Label>()!.Text = text;
        Layout.Rebuild(own);
        TipPlace.Put(own, place, pivot);
        var highest = ((RectTransform)own.Parent!).Rect.Max.Y - own.Rect.Max.Y - _robinHeight;
        own.LocalPosition = own.LocalPosition with { Y = MathF.Min(own.LocalPosition.Y, highest) };
        _robin.LocalEulerAngles = new Vector3(0, own.Position.X < place.X || pivot.X == 1 ? _toTheRight : _toTheLeft, 0);
    }

    protected override void Created()
    {
        var perch = Transform.Find("GO_Robin")!;
        var robin = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().pictures.Robin_prefab, perch, false)!;
        robin.SetLayerRecursively(Owner.Layer);
        _robin = robin.Transform;
        _robin.LocalPosition = new Vector3(48, -76, 0);
        _robin.LocalScale = new Vector3(156);
        _robin.LocalEulerAngles = new Vector3(0, _toTheRight, 0);
        foreach (var (wing, up) in new[] { ("RightWing", 1), ("LeftWing", -1) })
        {
            var part = robin.GetComponentsInChildren<Transform>(includeInactive: true).First(place => place.Owner.Name == wing);
            part.LocalEulerAngles = new Vector3(0, 0, 25 * up);
            part.TweenLocalRotation(new Vector3(0, 0, 5 * up), _flapSeconds).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
        }
    }
}
