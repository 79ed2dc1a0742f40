namespace Vantor.UI.Role;

/// <summary>The level at which a hero breaks through.</summary>
public sealed class HeroBreakLevel : SkinPart
{
    public void Show(int level) => Controls.Get<Label>("Text_Level").Text = $"{level}";
}
