namespace Vantor.UI.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroAttribute
{
    /// <summary>Number of the hero's job, for its icon.</summary>
    public int JobImage => _base.Job2;
}
