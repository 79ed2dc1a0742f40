namespace Vantor.SDK;

/// <summary>Whose events a client takes.</summary>
internal enum EventHubClientType
{
    Game,
    SDK,
}
