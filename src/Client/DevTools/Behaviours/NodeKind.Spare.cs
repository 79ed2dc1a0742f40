namespace Vantor.DevTools.Behaviours;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial record NodeKind
{
    /// <summary>Returns the value of a node's input, with the name of an enum member instead of its number.</summary>
    /// <param name="input">Name of the input.</param>
    public static string ToName(string input, string value) =>
        _enums.TryGetValue(input, out var enumType) && int.TryParse(value, out var number) ? Enum.GetName(enumType, number) ?? value : value;
}
