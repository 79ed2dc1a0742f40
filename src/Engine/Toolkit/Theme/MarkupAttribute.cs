namespace Vantor.Engine;

/// <summary>An attribute of a <see cref="Markup"/> element, with the file and line where it stands.</summary>
public readonly record struct MarkupAttribute(string Name, string Text, string File, int Line);
