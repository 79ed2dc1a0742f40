namespace Vantor.SDK;

public enum VantorRealNameVerificationState
{
    Unknow = -2,
    Unauthorized = -1,
    Sumbitted = 0,
    Authorized = 1,
    Denied = 2,
}
