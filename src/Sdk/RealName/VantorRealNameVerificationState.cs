namespace Vantor.SDK;

/// <summary>Whether the player's real name is verified.</summary>
public enum VantorRealNameVerificationState
{
    Unknow = -2,
    Unauthorized = -1,
    Sumbitted = 0,
    Authorized = 1,
    Denied = 2,
}
