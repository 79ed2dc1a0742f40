namespace Vantor.UI.Base;

/// <summary>Thrown when a panel can't be opened. Everything that was created for the panel has been removed by then.</summary>
public sealed class PanelFailedException(string panel, Exception cause) : Exception($"{panel} doesn't open: {cause.Message}", cause);
