namespace Vantor.Game.Building;

/// <summary>Objects on the island that can be tapped, but aren't buildings.</summary>
public enum E_SpecialCheck
{
    /// <summary>Not used.</summary>
    Node = 0,

    /// <summary>The shop that stands on the island during limited-time events.</summary>
    TimeLimitShop = 1,
}
