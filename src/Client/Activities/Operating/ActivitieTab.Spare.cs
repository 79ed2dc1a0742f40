namespace Vantor.UI.Activity.OperatingActivities;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ActivitieTab
{
    /// <summary>Shows or hides the red dot, whatever there is to claim. Normally the dot updates itself.</summary>
    public void SetRed(bool hasReward) => ShowRedWhile(() => hasReward);
}
