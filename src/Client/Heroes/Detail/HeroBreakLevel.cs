namespace Vantor.UI.Role;

/// <summary>The badge with the level at which a hero needs a breakthrough to rise further.</summary>
public sealed class HeroBreakLevel : SkinPart
{
    public void Show(int level) => Controls.Get<Label>("Text_Level").Text = $"{level}";
}
