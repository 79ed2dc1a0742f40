namespace Vantor.UI.Activity.OperatingActivities;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ActivitieTab
{
    /// <summary>Shows or hides the red dot.</summary>
    public void SetRed(bool hasReward) => ShowRedWhile(() => hasReward);
}
