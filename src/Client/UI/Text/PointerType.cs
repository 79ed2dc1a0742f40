namespace Vantor.UITxt;

/// <summary>What the mouse or a finger did on a part of a text.</summary>
public enum PointerType
{
    CLICK = 0,
    ENTER = 1,
    EXIT = 2,
    DOWN = 3,
    UP = 4,
}
