namespace Vantor.Engine;

/// <summary>An attribute, and where it was written: a style's values come from the theme.</summary>
public readonly record struct MarkupValue(string Name, string Text, string File, int Line);
