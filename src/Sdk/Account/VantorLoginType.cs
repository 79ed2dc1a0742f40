namespace Vantor.SDK;

/// <summary>How a player signs in.</summary>
public enum VantorLoginType
{
    None,

    /// <summary>With the id of the device only.</summary>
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

    /// <summary>A passport account, which is an account of the publisher.</summary>
    VantorAccount,
    Apple,

    /// <summary>Not used.</summary>
    Virtual,
}
