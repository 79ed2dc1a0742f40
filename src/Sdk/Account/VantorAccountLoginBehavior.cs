namespace Vantor.SDK;

/// <summary>Where the player signs in with his passport account.</summary>
public enum VantorAccountLoginBehavior
{
    /// <summary>In the maker's own app.</summary>
    Native,

    /// <summary>On a page.</summary>
    Browser,
}
