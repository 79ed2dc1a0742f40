namespace Vantor.LocalServices;

/// <param name="InnerVersion">Grows when the players have to be asked again.</param>
/// <param name="Page">The name of the page where it stands.</param>
internal sealed record Agreement(int Id, int Type, string Version, int InnerVersion, string Page, Words Title);
