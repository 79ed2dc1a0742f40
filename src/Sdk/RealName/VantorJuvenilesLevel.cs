namespace Vantor.SDK;

/// <summary>The protection level of a minor, as the account service reports it. The service defines what the levels mean.</summary>
public enum VantorJuvenilesLevel
{
    Unknow = 0,
    Level1 = 1,
    Level2 = 2,
    Level3 = 3,
}
