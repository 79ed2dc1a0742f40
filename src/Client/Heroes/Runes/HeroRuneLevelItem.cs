namespace Vantor.UI.Role;

/// <summary>What a rune gives from a level on, up to the next one that has a row.</summary>
public sealed class HeroRuneLevelItem : SkinPart
{
    public void Show(HeroRuneInfo rune)
    {
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{rune.Lv}";
        Controls.Get<Label>("Text_Desc").Text = Text(rune.TextId);
    }
}
