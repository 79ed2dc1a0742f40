namespace Vantor.UI.Role;

/// <summary>The badge with the level of a breakthrough.</summary>
public sealed class HeroBreakLevel : SkinPart
{
    public void Show(int level) => Controls.Get<Label>("Text_Level").Text = $"{level}";
}
