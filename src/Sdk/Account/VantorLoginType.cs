namespace Vantor.SDK;

/// <summary>By what a player shows who he is.</summary>
public enum VantorLoginType
{
    None,

    /// <summary>By his device.</summary>
    Guest,
    GooglePlus,
    GameCenter,
    Facebook,
    Wechat,
    Amazon,
    VK,
    Twitter,
    Line,
    Instagram,

    /// <summary>The maker's own passport account.</summary>
    VantorAccount,
    Apple,
    Virtual,
}
