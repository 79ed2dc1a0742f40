namespace Vantor.UI.Role;

/// <summary>What the cells of a list of heroes look like.</summary>
public enum HeroListCell
{
    /// <summary>With the way to the next star: <see cref="Compents.Hero.HeroListItem3"/>.</summary>
    Stars = 0,
    Large = 1,
    Small = 2,
}
