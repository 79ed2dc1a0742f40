namespace Vantor.SDK;

/// <summary>How a service's list of server addresses (SAL) is used.</summary>
internal enum SALRuleMode
{
    /// <summary>At each start, the game begins with the first server of the list.</summary>
    General,

    /// <summary>At each start, the game begins with the server that last answered.</summary>
    PickOver,
}
