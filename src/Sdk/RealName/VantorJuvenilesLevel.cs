namespace Vantor.SDK;

/// <summary>How much a minor is protected.</summary>
public enum VantorJuvenilesLevel
{
    Unknow = 0,
    Level1 = 1,
    Level2 = 2,
    Level3 = 3,
}
