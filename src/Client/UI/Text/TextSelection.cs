namespace Vantor.UITxt;

/// <summary>A part of a text under the finger: a character, a picture, a word, a line or a link.</summary>
/// <param name="Text">The part's characters; for a link, those that are shown.</param>
/// <param name="First">Its first character in the text, tags not counted.</param>
/// <param name="Target">Where a link leads.</param>
/// <param name="Link">Which link of the text it is, from 0; -1 for what is no link.</param>
public readonly record struct TextSelection(PointerType Action, string Text, int First, string Target = "", int Link = -1);
