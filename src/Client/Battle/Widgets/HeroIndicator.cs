namespace Vantor.Battle.Widgets;

/// <summary>A sign at the edge of the screen that points to a hero outside of it. Its arrow turns, his picture stays upright.</summary>
public sealed class HeroIndicator : Component
{
    private RectTransform rect = null!;
    private Transform? btn_HeroIcon;

    public void Init()
    {
        rect = (RectTransform)Transform;
        btn_HeroIcon = rect.DeepFindChild("btn_HeroIcon");
        Owner.SetActive(false);
    }

    public void ShowIndicator(bool isShown)
    {
        if (isShown != Owner.ActiveSelf)
        {
            Owner.SetActive(isShown);
        }
    }

    /// <param name="place">In the interface.</param>
    /// <param name="direction">On the screen.</param>
    public void SetIndicatorUIPos(Vector2 place, Vector2 direction)
    {
        rect.GlideTo(place, Owner.ActiveSelf);
        rect.LocalEulerAngles = EdgeSign.TurnTo(direction);
        if (btn_HeroIcon != null)
        {
            btn_HeroIcon.LocalEulerAngles = -EdgeSign.TurnTo(direction);
        }
    }
}
