namespace Vantor.UI.Activity;

/// <summary>A cell with a hero whom the player can meet in the legends event, and the probability of this hero.</summary>
public sealed class LegendTip_HeroItem : SkinPart
{
    /// <param name="probability">For example "12.5%" or, for a hero of the chosen race, "12.5% (+3.1%)".</param>
    public void InitItem(HeroBaseInfo hero, string probability)
    {
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(hero.Id);
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(hero.Race);
        Controls.Get<Label>("Text_Name").Text = Text(hero.NameId);
        Controls.Get<Label>("Text_Probability").Text = probability;
    }
}
