namespace Vantor.UI.Base;

/// <summary>Thrown when a panel can't be opened. Nothing of the panel is left, and only the action that wanted to open it is aborted.</summary>
public sealed class PanelFailedException(string panel, Exception cause) : Exception($"{panel} doesn't open: {cause.Message}", cause);
