namespace Vantor.UI.Compents.Hero;

/// <summary>The kinds of hero cards.</summary>
public enum ShowStatus
{
    /// <summary>A card in a list of heroes.</summary>
    NORMAL = 0,

    /// <summary>A card that the player has won in the card draw.</summary>
    CARD = 1,
}
