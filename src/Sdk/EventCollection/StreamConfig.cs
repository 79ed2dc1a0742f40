namespace Vantor.SDK;

/// <summary>An event stream, the place on a server to which events are sent, with its access key. Never log or save the key.</summary>
internal sealed record StreamConfig(string AccessKeyId, string SecretKey, string Region, string StreamName)
{
    /// <summary>The stream to use until the app configuration has been loaded.</summary>
    public static StreamConfig Default =>
        VantorConfigurationManager.Configuration.Game.EventKey.Split(';') is [var id, var key, var region, var name] ? new(id, key, region, name) : new("", "", "", "");

    /// <param name="location">Region and name, separated by a semicolon.</param>
    public static StreamConfig Create(string id, string key, string location) => new(id, key, location.Split(';')[0], location.Split(';').ElementAtOrDefault(1) ?? "");

    /// <summary>Returns the region and the name, but not the keys.</summary>
    public override string ToString() => $"{Region};{StreamName}";
}
