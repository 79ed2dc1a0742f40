namespace Vantor.UI.Compents.Hero;

/// <summary>What the card of a hero is used for.</summary>
public enum ShowStatus
{
    NORMAL = 0,

    /// <summary>A card that has been drawn.</summary>
    CARD = 1,
}
