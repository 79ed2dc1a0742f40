namespace Vantor.UI.WorldMap;

/// <summary>A button in the menu of a unit.</summary>
/// <param name="name">The caption; empty for the default caption of this kind of button.</param>
public sealed class FunctionBtnStyle(WorldBtnType btnType, Action clickAction, string name = "")
{
    public WorldBtnType btnType { get; } = btnType;

    public Action clickAction { get; } = clickAction;

    public string name { get; set; } = name == "" ? GetBtnName(btnType) : name;

    /// <summary>
    /// Optional callback that returns whether the button is grey. A grey button can still be clicked, and then tells the player why it is grey.
    /// </summary>
    public Func<bool>? isGray { get; init; }

    /// <summary>Returns the default caption. The button for duels (PK) has none, because this button always gets its own caption.</summary>
    private static string GetBtnName(WorldBtnType kind) => Text(kind switch
    {
        WorldBtnType.Collect => 400004,
        WorldBtnType.Buy => 6987,
        WorldBtnType.Conversation => 6988,
        WorldBtnType.Expression => 400048,
        WorldBtnType.Attack => 6995,
        WorldBtnType.View => 6989,
        WorldBtnType.Open => 400003,
        WorldBtnType.Mission => 6991,
        WorldBtnType.Cancel => 7,
        WorldBtnType.Friend => 6984,
        WorldBtnType.Team => 202044,
        WorldBtnType.Enter => 400005,
        WorldBtnType.Match => 320567,
        _ => 0,
    });
}
