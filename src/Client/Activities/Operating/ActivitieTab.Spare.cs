namespace Vantor.UI.Activity.OperatingActivities;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ActivitieTab
{
    /// <summary>Shows or hides the red dot.</summary>
    public void SetRed(bool hasReward) => ShowRedWhile(() => hasReward);
}
