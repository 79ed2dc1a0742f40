namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The tab of an event.</summary>
public sealed class ActivitieTab : Component
{
    public void SetActivitieName(string name) => Transform.Find("Text")!.Owner.GetComponent<Label>()!.Text = name;

    public void SetRed(bool hasReward) => Transform.Find("Image_Red")!.Owner.SetActive(hasReward);
}
