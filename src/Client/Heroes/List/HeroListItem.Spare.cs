namespace Vantor.UI.Compents.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroListItem
{
    public void SetNameTextVisible(bool isShown) => Show("Text_Name", isShown);

    /// <summary>Prepares the item for the card draw, if the argument is <see cref="ShowStatus.CARD"/>.</summary>
    public void SetShowStatus(ShowStatus status)
    {
        if (status == ShowStatus.CARD)
        {
            Controls.Get<Image>("Image_Hero").SetGrey(false);
            SetSelected(false);
            MarkUpgrade(false);
        }
    }
}
