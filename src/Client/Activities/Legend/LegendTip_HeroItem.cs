namespace Vantor.UI.Activity;

/// <summary>A cell with a hero whom the player can meet, and the probability.</summary>
public sealed class LegendTip_HeroItem : SkinPart
{
    public void InitItem(HeroBaseInfo hero, string probability)
    {
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(hero.Id);
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(hero.Race);
        Controls.Get<Label>("Text_Name").Text = Text(hero.NameId);
        Controls.Get<Label>("Text_Probability").Text = probability;
    }
}
