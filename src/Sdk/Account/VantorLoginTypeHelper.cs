namespace Vantor.SDK;

/// <summary>Converts login types to their names in web services and settings, and back.</summary>
public static class VantorLoginTypeHelper
{
    private static readonly Dictionary<VantorLoginType, string> _names = Enum.GetValues<VantorLoginType>().ToDictionary(
        static type => type, static type => type == VantorLoginType.GameCenter ? "applegamecenter" : type.ToString().ToLowerInvariant());

    public static string GetLoginTypeName(VantorLoginType type) => _names.GetValueOrDefault(type, _names[VantorLoginType.None]);

    /// <summary>Returns the type with this name; None if the name is unknown.</summary>
    public static VantorLoginType GetLoginType(string name) => _names.FirstOrDefault(pair => pair.Value == name).Key;
}
