namespace Vantor.DevTools.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial record NodeKind
{
    /// <summary>Returns the name of the enum member for a number. Other values stay unchanged.</summary>
    public static string ToName(string input, string value) =>
        _names.TryGetValue(input, out var kind) && int.TryParse(value, out var number) ? Enum.GetName(kind, number) ?? value : value;
}
