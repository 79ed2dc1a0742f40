namespace Vantor.SDK;

/// <summary>What signing in with something else would change.</summary>
public enum SwitchOperationType
{
    DifVantorID,
    SameAsCurrent,

    /// <summary>The same account, entered otherwise.</summary>
    DifLoginType,

    /// <summary>Nothing, but the session has ended.</summary>
    Unknow,
}
