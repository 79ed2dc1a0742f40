namespace Vantor.UI.Guide;

/// <summary>A tip of the tutorial: a short sentence, and a robin that looks at the target.</summary>
public sealed class GuideTip : SkinPart
{
    /// <summary>Directions in which the robin looks, in degrees.</summary>
    private const float _toTheLeft = 214;
    private const float _toTheRight = 146;
    private const float _robinHeight = 126;
    private const float _flapSeconds = 0.35f;

    private Transform _robin = null!;

    /// <param name="position">World position of a point beside the target.</param>
    /// <param name="pivot">The point of the tip that is placed at the position, from (0, 0) at the lower left to (1, 1).</param>
    public void ShowText(string text, Vector3 position, Vector2 pivot)
    {
        var tip = (RectTransform)Transform;
        Owner.GetComponentInChildren<Label>()!.Text = text;
        Layout.Rebuild(tip);
        TipPlace.Put(tip, position, pivot);
        var maxY = ((RectTransform)tip.Parent!).Rect.Max.Y - tip.Rect.Max.Y - _robinHeight; // the robin above the tip must stay on the screen
        tip.LocalPosition = tip.LocalPosition with { Y = MathF.Min(tip.LocalPosition.Y, maxY) };
        _robin.LocalEulerAngles = new Vector3(0, tip.Position.X < position.X || pivot.X == 1 ? _toTheRight : _toTheLeft, 0);
    }

    protected override void Created()
    {
        var perch = Transform.Find("GO_Robin")!;
        var robin = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().pictures.Robin_prefab, perch)!;
        robin.SetLayerRecursively(Owner.Layer);
        _robin = robin.Transform;
        _robin.LocalPosition = new Vector3(48, -76, 0);
        _robin.LocalScale = new Vector3(156);
        _robin.LocalEulerAngles = new Vector3(0, _toTheRight, 0);
        foreach (var (wingName, side) in new[] { ("RightWing", 1), ("LeftWing", -1) })
        {
            var wing = robin.GetComponentsInChildren<Transform>(includeInactive: true).First(child => child.Owner.Name == wingName);
            wing.LocalEulerAngles = new Vector3(0, 0, 25 * side); // flaps between 25 and 5 degrees
            wing.TweenLocalRotation(new Vector3(0, 0, 5 * side), _flapSeconds).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
        }
    }
}
