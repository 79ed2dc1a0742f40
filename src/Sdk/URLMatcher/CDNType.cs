namespace Vantor.SDK;

/// <summary>The servers that offer the app configuration, in the order in which they are tried.</summary>
internal enum CDNType
{
    /// <summary>The main server.</summary>
    Static,
    /// <summary>The second server.</summary>
    Dynamic,
    /// <summary>The third server.</summary>
    SND,
}
