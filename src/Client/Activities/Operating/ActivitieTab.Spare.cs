namespace Vantor.UI.Activity.OperatingActivities;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ActivitieTab
{
    /// <summary>Shows or hides the red dot for good. Replaces the rule that shows it while there is a reward to claim.</summary>
    public void SetRed(bool hasReward) => ShowRedWhile(() => hasReward);
}
