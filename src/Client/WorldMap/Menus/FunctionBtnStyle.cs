namespace Vantor.UI.WorldMap;

/// <summary>A button that a menu offers.</summary>
/// <param name="name">Empty for the usual one of its kind.</param>
public sealed class FunctionBtnStyle(WorldBtnType btnType, Action clickAction, string name = "")
{
    /// <summary>By kind. The PK button has none: it always says what it does.</summary>
    private static readonly int[] _names =
        [400004, 6987, 6988, 400048, 6995, 6989, 400003, 6991, 7, 6984, 202044, 400005, 0, 320567];

    public WorldBtnType btnType { get; } = btnType;

    public Action clickAction { get; } = clickAction;

    public string name { get; set; } = name == "" ? GetBtnName(btnType) : name;

    /// <summary>Asked whenever the button is drawn. A gray one can still be pressed, and then says what is missing.</summary>
    public Func<bool>? isGray { get; init; }

    private static string GetBtnName(WorldBtnType kind) => Text(_names[(int)kind]);
}
