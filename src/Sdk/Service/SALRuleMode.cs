namespace Vantor.SDK;

/// <summary>How a service's list of server addresses (SAL) is used.</summary>
internal enum SALRuleMode
{
    /// <summary>Every run begins with the first server of the list.</summary>
    General,

    /// <summary>The next run begins with the server that has responded in this run.</summary>
    PickOver,
}
