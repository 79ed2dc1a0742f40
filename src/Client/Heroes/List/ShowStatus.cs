namespace Vantor.UI.Compents.Hero;

/// <summary>What the card of a hero stands for.</summary>
public enum ShowStatus
{
    NORMAL = 0,

    /// <summary>One that has been drawn.</summary>
    CARD = 1,
}
