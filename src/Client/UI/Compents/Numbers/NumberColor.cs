namespace Vantor.UI.Compents;

/// <summary>The letters' colours from below (A) to above (B), and those of their outline.</summary>
internal readonly record struct NumberColor(Color txtA, Color txtB, Color outlineA, Color outlineB);
