namespace Vantor.UI.Compents;

/// <summary>What a cost is paid in.</summary>
public enum UpdateButton_ItemType
{
    /// <summary>No cost: its line is hidden.</summary>
    None = 0,
    Item = 1,
    Resource = 2,

    /// <summary>Something that only the screen can count.</summary>
    Custom = 3,
}
