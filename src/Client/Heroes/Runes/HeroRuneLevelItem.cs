namespace Vantor.UI.Role;

/// <summary>A row with a level of a rune, and a description of the rune's effect from this level on.</summary>
public sealed class HeroRuneLevelItem : SkinPart
{
    public void Show(HeroRuneInfo rune)
    {
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{rune.Lv}";
        Controls.Get<Label>("Text_Desc").Text = Text(rune.TextId);
    }
}
