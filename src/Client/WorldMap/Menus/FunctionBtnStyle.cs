namespace Vantor.UI.WorldMap;

/// <summary>A button in the menu of a unit.</summary>
/// <param name="name">The caption; empty for the default caption of this kind of button.</param>
public sealed class FunctionBtnStyle(WorldBtnType btnType, Action clickAction, string name = "")
{
    /// <summary>Text ids of the default captions, by kind of button. The button for duels (PK) has none, since it always gets its own caption.</summary>
    private static readonly int[] _captionTexts =
        [400004, 6987, 6988, 400048, 6995, 6989, 400003, 6991, 7, 6984, 202044, 400005, 0, 320567];

    public WorldBtnType btnType { get; } = btnType;

    public Action clickAction { get; } = clickAction;

    public string name { get; set; } = name == "" ? GetBtnName(btnType) : name;

    /// <summary>
    /// Optional callback that returns whether the button is grey. Called whenever the buttons are updated.
    /// A grey button can still be clicked, and then tells the player what is missing.
    /// </summary>
    public Func<bool>? isGray { get; init; }

    private static string GetBtnName(WorldBtnType kind) => Text(_captionTexts[(int)kind]);
}
