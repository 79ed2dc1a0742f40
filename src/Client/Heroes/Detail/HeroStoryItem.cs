namespace Vantor.UI.Role;

/// <summary>A section of a hero's story: its title and text.</summary>
public sealed class HeroStoryItem : SkinPart
{
    public void Show(HeroStoryInfo part)
    {
        Controls.Get<Label>("Text_Title").Text = Text(part.TitleId);
        Controls.Get<Label>("Text_Content").Text = Text(part.ContentId);
    }
}
