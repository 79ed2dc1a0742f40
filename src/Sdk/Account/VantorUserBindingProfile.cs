using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>A login that is linked to an account: the device, or a third-party account.</summary>
public sealed class VantorUserBindingProfile
{
    public VantorLoginType Type { get; private set; }

    /// <summary>False only if the linked login couldn't be read at all.</summary>
    public bool HasBound { get; private set; }

    /// <summary>Id of the third-party account; for a guest, the id of this device, or the hash of another device's id.</summary>
    public string Key { get; private set; } = "";

    /// <summary>Name of the third-party account for display; may be empty.</summary>
    public string DisplayName { get; private set; } = "";

    /// <summary>
    /// Returns the newly linked login from an answer; null if there is none. If a member is invalid, it stays empty, and so do the members after it.
    /// </summary>
    internal static VantorUserBindingProfile? Create(JsonObject answer)
    {
        if (answer["data"] is not JsonObject data)
        {
            UniformLogger.Warn(nameof(VantorUserBindingProfile), "the answer contains no linked login");
            return null;
        }
        var profile = new VantorUserBindingProfile();
        try
        {
            profile.Fill(data);
        }
        catch (Exception error) // a malformed answer can cause any kind of exception
        {
            UniformLogger.Exception(nameof(VantorUserBindingProfile), "the binding can't be read", error);
        }
        return profile;
    }

    /// <param name="entry">JSON text of a linked login.</param>
    /// <exception cref="Exception">The text isn't a valid login.</exception>
    internal static VantorUserBindingProfile Parse(string entry)
    {
        var profile = new VantorUserBindingProfile();
        profile.Fill(JsonNode.Parse(entry)!);
        return profile;
    }

    /// <summary>Reads a linked login. The type and the key must exist; the label is optional.</summary>
    private void Fill(JsonNode data)
    {
        Type = VantorLoginTypeHelper.GetLoginType((string?)data.Member("type") ?? "");
        HasBound = true;
        Key = (string?)data.Member("key") ?? "";
        DisplayName = (string?)data["label"] ?? "";
    }
}
