namespace Vantor.UI.Compents;

/// <summary>The colours of a number and of its outline. They change from A at the bottom to B at the top.</summary>
internal readonly record struct NumberColor(Color txtA, Color txtB, Color outlineA, Color outlineB);
