namespace Vantor.SDK;

/// <summary>How strictly a minor is protected.</summary>
public enum VantorJuvenilesLevel
{
    Unknow = 0,
    Level1 = 1,
    Level2 = 2,
    Level3 = 3,
}
