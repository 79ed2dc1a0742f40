namespace Vantor.SDK;

/// <summary>How a list of servers is used.</summary>
internal enum SALRuleMode
{
    General,

    /// <summary>The next run begins with the server that has responded in this run.</summary>
    PickOver,
}
