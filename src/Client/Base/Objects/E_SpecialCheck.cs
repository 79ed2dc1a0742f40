namespace Vantor.Game.Building;

/// <summary>Objects on the island that can be tapped, but aren't buildings.</summary>
public enum E_SpecialCheck
{
    /// <summary>Not used.</summary>
    Node = 0,

    /// <summary>The shop for limited-time events, which doesn't exist yet.</summary>
    TimeLimitShop = 1,
}
