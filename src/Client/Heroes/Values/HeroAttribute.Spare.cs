namespace Vantor.UI.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroAttribute
{
    /// <summary>Number of the hero's job, for its icon.</summary>
    public int JobImage => _base.Job2;
}
