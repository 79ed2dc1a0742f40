namespace Vantor.UI.Compents;

/// <summary>One cost of an <see cref="UpgradeButton"/> and the line that shows it.</summary>
public sealed class CondtionInfo
{
    private static readonly Color _darkInk = Color.Parse("#32302A");

    /// <summary>The text's usual look; null until <see cref="ShowLack"/> first replaces it.</summary>
    private TextLook? _look;
    private Color _color;

    /// <summary>The line that shows the cost.</summary>
    public required SceneObject obj { get; init; }

    public required Image aImage { get; init; }

    public required Label aText { get; init; }

    /// <summary>Whether the player has enough, or there is no such cost.</summary>
    public bool CondtionStatus { get; set; } = true;

    /// <summary>Id of an item; 0 if there is no cost. A negative id stands for a resource, such as -1 for gold.</summary>
    public int ItemId { get; set; }

    public int NeedCount { get; set; }

    /// <summary>How much the player has.</summary>
    public uint ItemNum { get; set; }

    /// <summary>Whether the cost is paid with an item, a resource or something else.</summary>
    public UpdateButton_ItemType ItemType { get; set; }

    /// <summary>The light background of a cost that the player can't pay; null if the skin has none.</summary>
    public Transform? LackBackground => obj.Transform.Find("Lacking");

    /// <summary>If the player has too little, shows the cost in dark letters on a light background.</summary>
    public void ShowLack()
    {
        var background = LackBackground;
        if (background == null)
        {
            return;
        }
        if (_look == null)
        {
            _look = aText.Look;
            _color = aText.Color;
        }
        background.Owner.SetActive(!CondtionStatus);
        aText.Look = CondtionStatus ? _look : TextLook.Plain;
        aText.Color = CondtionStatus ? _color : _darkInk;
    }
}
