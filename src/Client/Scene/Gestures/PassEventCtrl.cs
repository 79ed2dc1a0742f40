namespace Vantor.Game;

/// <summary>On a mask over the whole screen: lets one click through to the control below, after one that is lost.</summary>
public sealed class PassEventCtrl : Component, IPointerClick
{
    private bool _PassEnable;

    /// <summary>Clicks that are still lost.</summary>
    private int _PassNum;

    public bool PassEnable
    {
        get => _PassEnable;
        set => (_PassEnable, _PassNum) = (value, 1);
    }

    /// <summary>Lets the very next click through.</summary>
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
            if (hit != pointer.Hit && Pointers.Run(hit, PointerRole.Submit, pointer))
            {
                return;
            }
        }
    }
}
