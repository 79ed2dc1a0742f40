namespace Vantor.Game;

/// <summary>For a mask that covers the screen: can pass one click on to the control below the mask.</summary>
public sealed class PassEventCtrl : Component, IPointerClick
{
    private bool _PassEnable;

    /// <summary>Number of clicks that are still ignored.</summary>
    private int _PassNum;

    /// <summary>Whether the mask still has to pass a click on. When this is set to true, the mask ignores one click and passes on the next.</summary>
    public bool PassEnable
    {
        get => _PassEnable;
        set => (_PassEnable, _PassNum) = (value, 1);
    }

    /// <summary>Passes the next click on. Unlike <see cref="PassEnable"/>, doesn't ignore a click first.</summary>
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
