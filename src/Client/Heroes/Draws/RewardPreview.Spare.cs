namespace Vantor.UI.HeroCard;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class RewardPreview
{
    /// <summary>Shows the reward again, for example after the player has claimed it.</summary>
    public void Refresh() => Show(_RewardId);
}
