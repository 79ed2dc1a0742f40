namespace Vantor.UI.Compents;

/// <summary>One cost of an <see cref="UpgradeButton"/> and the line that shows it.</summary>
public sealed class CondtionInfo
{
    public required SceneObject obj { get; init; }

    public required Image aImage { get; init; }

    public required Label aText { get; init; }

    /// <summary>The player has enough, or there is no such cost.</summary>
    public bool CondtionStatus { get; set; } = true;

    /// <summary>Below 0 for a resource: its type, negated. 0 without a cost.</summary>
    public int ItemId { get; set; }

    public int NeedCount { get; set; }

    /// <summary>How much the player has.</summary>
    public uint ItemNum { get; set; }

    public UpdateButton_ItemType ItemType { get; set; }
}
