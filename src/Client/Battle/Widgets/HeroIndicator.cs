namespace Vantor.Battle.Widgets;

/// <summary>A sign at the edge of the screen that points to a hero who is out of sight.</summary>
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

    /// <summary>Moves the indicator a little towards its new position, and turns its arrow. Call this in every frame.</summary>
    /// <param name="position">The new position, in interface coordinates.</param>
    /// <param name="direction">The direction on the screen in which the arrow points.</param>
    public void SetIndicatorUIPos(Vector2 position, Vector2 direction)
    {
        rect.GlideTo(position, Owner.ActiveSelf);
        rect.LocalEulerAngles = EdgeSign.GetRotation(direction);
        if (btn_HeroIcon != null)
        {
            btn_HeroIcon.LocalEulerAngles = -EdgeSign.GetRotation(direction);
        }
    }
}
