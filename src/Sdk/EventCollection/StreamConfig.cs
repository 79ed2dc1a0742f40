namespace Vantor.SDK;

/// <summary>An event stream, and the key that opens it. Never logged nor stored.</summary>
internal sealed record StreamConfig(string AccessKeyId, string SecretKey, string Region, string StreamName)
{
    /// <summary>The stream that is there before any app configuration.</summary>
    public static StreamConfig Default => VantorConfigurationManager.Configuration.Game.EventKey.Split(';') is [var id, var key, var region, var name] ? new(id, key, region, name) : new("", "", "", "");

    /// <param name="place">Region and name, with a semicolon between them.</param>
    public static StreamConfig Create(string id, string key, string place) => new(id, key, place.Split(';')[0], place.Split(';').ElementAtOrDefault(1) ?? "");

    /// <summary>Keeps the keys out of whatever writes it.</summary>
    public override string ToString() => $"{Region};{StreamName}";
}
