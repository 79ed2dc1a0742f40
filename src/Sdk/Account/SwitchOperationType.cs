namespace Vantor.SDK;

/// <summary>What would change if the player signed in another way.</summary>
public enum SwitchOperationType
{
    DifVantorID,
    SameAsCurrent,

    /// <summary>The account stays the same, but the login type changes.</summary>
    DifLoginType,

    /// <summary>Account and login type stay the same, but the session has expired.</summary>
    Unknow,
}
