namespace Vantor.SDK;

/// <summary>Whose events a client records.</summary>
internal enum EventHubClientType
{
    Game,
    SDK,
}
