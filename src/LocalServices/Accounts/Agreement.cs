namespace Vantor.LocalServices;

/// <summary>An agreement that players are asked to sign, such as the terms of use.</summary>
/// <param name="Type">Kind of agreement: 1 terms of use, 2 privacy, 3 rules for playing together.</param>
/// <param name="Version">The version for readers, such as "1.0".</param>
/// <param name="InnerVersion">A number that increases when players have to sign again.</param>
/// <param name="Page">Name of the web page with the text.</param>
internal sealed record Agreement(int Id, int Type, string Version, int InnerVersion, string Page, LocalizedText Title);
