namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The tab of a limited-time event.</summary>
public sealed partial class ActivitieTab : Component
{
    /// <param name="icon">Name of one of the icons in the tab's skin.</param>
    public void SetActivitieName(string title, string icon)
    {
        Owner.SetCaption(title);
        Transform.Find($"Icons/{icon}")!.Owner.SetActive(true);
    }

    /// <summary>Shows the tab's red dot while a rule returns true.</summary>
    public void ShowRedWhile(Func<bool> hasReward) => Owner.GetOrAddComponent<RedDots>().ShowWhile(Transform.Find("Image_Red")!.Owner, hasReward);
}
