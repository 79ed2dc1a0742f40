namespace Vantor.UI.Activity.OperatingActivities;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ActivitieTab
{
    /// <summary>Shows or hides the red dot. The dot no longer depends on whether there is a reward to claim.</summary>
    public void SetRed(bool hasReward) => ShowRedWhile(() => hasReward);
}
