namespace Vantor.Game;

/// <summary>On a mask over the whole screen: lets one click through to the control below. The click that has allowed it is lost.</summary>
public sealed class PassEventCtrl : Component, IPointerClick
{
    private bool _PassEnable;
    private int _since;

    public bool PassEnable
    {
        get => _PassEnable;
        set => (_PassEnable, _since) = (value, Time.FrameCount);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_PassEnable || _since == Time.FrameCount)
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
