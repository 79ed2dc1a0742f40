namespace Vantor.UITxt;

/// <summary>A part of a text below the pointer: a character, a picture, a word, a line or a link.</summary>
/// <param name="Action">What the mouse or finger did there, for example a click.</param>
/// <param name="Text">The characters of the part as shown; for a picture, the single character that stands for it.</param>
/// <param name="First">Index of the first of these characters in the shown text.</param>
/// <param name="Target">Target of a link; empty for other parts.</param>
/// <param name="Link">Index of a link among the text's links; -1 for other parts.</param>
public readonly record struct TextSelection(PointerType Action, string Text, int First, string Target = "", int Link = -1);
