namespace Vantor.Game;

/// <summary>For a mask that covers the screen: can let one click through to the control below the mask.</summary>
public sealed class PassEventCtrl : Component, IPointerClick
{
    private bool _PassEnable;

    /// <summary>Number of clicks to block before one is let through.</summary>
    private int _PassNum;

    /// <summary>Whether the mask will let a click through. After this is set to true, the mask blocks one click and lets the next through.</summary>
    public bool PassEnable
    {
        get => _PassEnable;
        set => (_PassEnable, _PassNum) = (value, 1);
    }

    /// <summary>Lets the next click through. Unlike <see cref="PassEnable"/>, doesn't block a click first.</summary>
    public void PassNext() => (_PassEnable, _PassNum) = (true, 0);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_PassEnable || --_PassNum >= 0)
        {
            return;
        }
        PassEnable = false;
        foreach (var hit in Pointers.HitAll(pointer.Position))
        {
            if (hit != pointer.Hit && Pointers.Send(hit, PointerEventKind.Submit, pointer))
            {
                return;
            }
        }
    }
}
