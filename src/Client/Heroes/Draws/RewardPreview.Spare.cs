namespace Vantor.UI.HeroCard;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RewardPreview
{
    /// <summary>The player may have claimed it since.</summary>
    public void Refresh() => Show(_RewardId);
}
