namespace Vantor.Game.Building;

/// <summary>Objects on the island that can be tapped, but aren't buildings.</summary>
public enum E_SpecialCheck
{
    Node = 0,
    TimeLimitShop = 1,
}
