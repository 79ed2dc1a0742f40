namespace Vantor.UI.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroAttribute
{
    public int JobImage => _base.Job2;
}
