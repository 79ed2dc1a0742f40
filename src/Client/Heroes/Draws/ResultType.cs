namespace Vantor.UI.HeroCard;

/// <summary>Number of cards in a draw.</summary>
public enum ResultType
{
    One = 1,
    Ten = 10,
}
