namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The tab of an event.</summary>
public sealed class ActivitieTab : Component
{
    public void SetActivitieName(string title, string icon)
    {
        Owner.SetCaption(title);
        Transform.Find($"Icons/{icon}")!.Owner.SetActive(true);
    }

    public void SetRed(bool hasReward) => Transform.Find("Image_Red")!.Owner.SetActive(hasReward);
}
