namespace Vantor.Game;

/// <summary>On a mask over the whole screen: lets one click through to the control below. The first click after that was allowed is lost.</summary>
public sealed class PassEventCtrl : Component, IPointerClick
{
    private bool _PassEnable;
    private int _PassNum;

    public bool PassEnable
    {
        get => _PassEnable;
        set => (_PassEnable, _PassNum) = (value, 1);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_PassEnable)
        {
            return;
        }
        if (_PassNum > 0)
        {
            _PassNum--;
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
