namespace Vantor.UI.HeroCard;

/// <summary>How many cards a draw brings.</summary>
public enum ResultType
{
    One = 1,
    Ten = 10,
}
