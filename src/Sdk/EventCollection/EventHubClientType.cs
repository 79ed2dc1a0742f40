namespace Vantor.SDK;

/// <summary>Whose events an <see cref="EventHubClient"/> records.</summary>
internal enum EventHubClientType
{
    Game,
    SDK,
}
