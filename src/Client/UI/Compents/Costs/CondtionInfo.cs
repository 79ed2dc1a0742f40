namespace Vantor.UI.Compents;

/// <summary>One cost of an <see cref="UpgradeButton"/> and the line that shows it.</summary>
public sealed class CondtionInfo
{
    private static readonly Color _ink = Color.Parse("#32302A");

    private TextLook? _look;
    private Color _color;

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

    /// <summary>The light ground under what the player lacks, where the skin has one.</summary>
    public Transform? Light => obj.Transform.Find("Lacking");

    /// <summary>What the player lacks stands in dark letters on the <see cref="Light"/> ground.</summary>
    public void ShowLack()
    {
        var light = Light;
        if (light == null)
        {
            return;
        }
        if (_look == null)
        {
            _look = aText.Look;
            _color = aText.Color;
        }
        light.Owner.SetActive(!CondtionStatus);
        aText.Look = CondtionStatus ? _look : TextLook.Plain;
        aText.Color = CondtionStatus ? _color : _ink;
    }
}
