namespace Vantor.UI.HeroCard;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RewardPreview
{
    /// <summary>Shows the reward again, for example after the player has claimed it.</summary>
    public void Refresh() => Show(_RewardId);
}
