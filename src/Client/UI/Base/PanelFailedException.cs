namespace Vantor.UI.Base;

/// <summary>A panel could not be opened. Everything of it is undone, and only what its caller was about to do ends.</summary>
public sealed class PanelFailedException(string panel, Exception cause) : Exception($"{panel} doesn't open: {cause.Message}", cause);
