namespace Vantor.Engine;

/// <summary>An attribute, with the file and line where it was written. Values of a style come from the file of the theme.</summary>
public readonly record struct MarkupValue(string Name, string Text, string File, int Line);
