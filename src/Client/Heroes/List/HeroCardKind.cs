namespace Vantor.UI.Role;

/// <summary>The kinds of cards in a list of heroes.</summary>
public enum HeroCardKind
{
    /// <summary>With the progress towards the next star: <see cref="Compents.Hero.HeroListItem3"/>.</summary>
    Stars = 0,
    Large = 1,
    Small = 2,
}
