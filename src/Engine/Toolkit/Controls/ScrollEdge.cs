namespace Vantor.Engine;

/// <summary>What happens where the content of a scroll view ends.</summary>
public enum ScrollEdge
{
    /// <summary>The content can be drawn a little past its end and springs back.</summary>
    Elastic,
    Clamped,
    Unlimited,
}
