namespace Vantor.SDK;

/// <summary>The kinds of login as the services and the settings call them.</summary>
public static class VantorLoginTypeHelper
{
    private static readonly Dictionary<VantorLoginType, string> _names = Enum.GetValues<VantorLoginType>().ToDictionary(
        static type => type, static type => type == VantorLoginType.GameCenter ? "applegamecenter" : type.ToString().ToLowerInvariant());

    public static string GetLoginTypeName(VantorLoginType type) => _names.GetValueOrDefault(type, _names[VantorLoginType.None]);

    /// <summary>None for a name that nobody knows.</summary>
    public static VantorLoginType GetLoginType(string name) => _names.FirstOrDefault(pair => pair.Value == name).Key;
}
