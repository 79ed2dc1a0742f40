namespace Vantor.UI.HeroCard;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroCard
{
    public int GetItemId() => _card.Item.Id;

    /// <summary>Whether the card shows a hero that is new to the player.</summary>
    public bool CheckIsNewHero() => IsHero && Controls.Get("Text_New").ActiveSelf;
}
