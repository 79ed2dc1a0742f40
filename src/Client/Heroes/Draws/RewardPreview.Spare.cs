namespace Vantor.UI.HeroCard;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RewardPreview
{
    /// <summary>Updates the row in case the reward has been claimed.</summary>
    public void Refresh() => Show(_RewardId);
}
