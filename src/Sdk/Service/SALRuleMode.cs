namespace Vantor.SDK;

/// <summary>How a list of servers is used.</summary>
internal enum SALRuleMode
{
    General,

    /// <summary>The next run begins with the server that has answered in this one.</summary>
    PickOver,
}
