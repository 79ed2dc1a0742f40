namespace Vantor.UI.HeroCard;

/// <summary>Number of cards in a draw.</summary>
public enum ResultType
{
    /// <summary>A draw of one card.</summary>
    One = 1,
    /// <summary>A draw of ten cards.</summary>
    Ten = 10,
}
