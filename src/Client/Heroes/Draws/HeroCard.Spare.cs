namespace Vantor.UI.HeroCard;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroCard
{
    public int GetItemId() => _card.Item.Id;

    /// <summary>It shows a hero whom the player hasn't had.</summary>
    public bool CheckIsNewHero() => IsHero && Controls.Get("Text_New").ActiveSelf;
}
