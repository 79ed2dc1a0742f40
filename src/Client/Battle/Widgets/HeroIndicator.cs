namespace Vantor.Battle.Widgets;

/// <summary>A sign at the edge of the screen that points to a hero outside of it. Its arrow turns, his picture stays upright.</summary>
public sealed class HeroIndicator : Component
{
    /// <summary>Shorter ways are glided, a part of the rest each time.</summary>
    private const float _jump = 220;
    private const float _glide = 0.3f;

    private RectTransform rect = null!;
    private Transform? btn_HeroIcon;

    public void Init()
    {
        rect = (RectTransform)Transform;
        btn_HeroIcon = rect.DeepFindChild("btn_HeroIcon");
        Owner.SetActive(false);
    }

    public void Show(bool isShown)
    {
        if (isShown != Owner.ActiveSelf)
        {
            Owner.SetActive(isShown);
        }
    }

    /// <param name="place">In the interface.</param>
    /// <param name="direction">On the screen; the arrow of the picture looks down.</param>
    public void SetIndicatorUIPos(Vector2 place, Vector2 direction)
    {
        var way = place - rect.AnchoredPosition;
        rect.AnchoredPosition = Owner.ActiveSelf && way.Length() <= _jump ? rect.AnchoredPosition + (way * _glide) : place;
        var angle = float.RadiansToDegrees(MathF.Atan2(direction.X, -direction.Y));
        rect.LocalEulerAngles = new Vector3(0, 0, angle);
        if (btn_HeroIcon != null)
        {
            btn_HeroIcon.LocalEulerAngles = new Vector3(0, 0, -angle);
        }
    }
}
