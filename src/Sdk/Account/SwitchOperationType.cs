namespace Vantor.SDK;

/// <summary>What would change if the player signed in with the chosen login.</summary>
public enum SwitchOperationType
{
    /// <summary>The player would change to another account.</summary>
    DifVantorID,

    /// <summary>Nothing would change.</summary>
    SameAsCurrent,

    /// <summary>The account stays the same, but the login type changes.</summary>
    DifLoginType,

    /// <summary>Account and login type stay the same, but the session has expired.</summary>
    Unknow,
}
