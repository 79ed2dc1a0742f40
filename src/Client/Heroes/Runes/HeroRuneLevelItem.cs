namespace Vantor.UI.Role;

/// <summary>A row with the effect of a rune, from its level up to the level of the next row.</summary>
public sealed class HeroRuneLevelItem : SkinPart
{
    public void Show(HeroRuneInfo rune)
    {
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{rune.Lv}";
        Controls.Get<Label>("Text_Desc").Text = Text(rune.TextId);
    }
}
