namespace Vantor.SDK;

/// <summary>Whether the player's real name is verified.</summary>
public enum VantorRealNameVerificationState
{
    /// <summary>The service has sent a value that this version doesn't know.</summary>
    Unknow = -2,
    /// <summary>The player hasn't given a name yet.</summary>
    Unauthorized = -1,
    /// <summary>The player has given a name, which is being checked.</summary>
    Sumbitted = 0,
    /// <summary>The name is verified.</summary>
    Authorized = 1,
    /// <summary>The name was refused.</summary>
    Denied = 2,
}
