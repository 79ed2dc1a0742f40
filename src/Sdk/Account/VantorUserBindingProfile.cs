using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Something by which an account can be entered.</summary>
public sealed class VantorUserBindingProfile
{
    public VantorLoginType Type { get; private set; }

    public bool HasBound { get; private set; }

    /// <summary>What the account is called there; for a guest, his device.</summary>
    public string Key { get; private set; } = "";

    /// <summary>May be empty.</summary>
    public string DisplayName { get; private set; } = "";

    /// <summary>Reads it out of the answer to a binding. What is wrong there stays empty, and so does all behind it.</summary>
    /// <returns>Null if the answer says nothing of it.</returns>
    internal static VantorUserBindingProfile? Create(JsonObject answer)
    {
        if (answer["data"] is not JsonObject data)
        {
            UniformLogger.Warn(nameof(VantorUserBindingProfile), "there is none in the answer");
            return null;
        }
        var profile = new VantorUserBindingProfile();
        try
        {
            profile.Fill(data);
        }
        catch (Exception error) // an answer can be wrong in every way
        {
            UniformLogger.Exception(nameof(VantorUserBindingProfile), "it can't be read", error);
        }
        return profile;
    }

    /// <param name="entry">A JSON text of the account's list.</param>
    /// <exception cref="Exception">It can't be read.</exception>
    internal static VantorUserBindingProfile Parse(string entry)
    {
        var profile = new VantorUserBindingProfile();
        profile.Fill(JsonNode.Parse(entry)!);
        return profile;
    }

    private void Fill(JsonNode data)
    {
        Type = VantorLoginTypeHelper.GetLoginType((string?)data.Member("type") ?? "");
        HasBound = true;
        Key = (string?)data.Member("key") ?? "";
        DisplayName = (string?)data["label"] ?? "";
    }
}
