namespace Vantor.UI.Compents;

/// <summary>What a cost is paid in.</summary>
public enum UpdateButton_ItemType
{
    /// <summary>There is no cost, so its line on the button is hidden.</summary>
    None = 0,
    Item = 1,
    Resource = 2,

    /// <summary>Something else. The screen must say how much of it the player has.</summary>
    Custom = 3,
}
