namespace Vantor.Game.Building;

/// <summary>Things of the base that aren't buildings and can be touched.</summary>
public enum E_SpecialCheck
{
    Node = 0,
    TimeLimitShop = 1,
}
