namespace Vantor.Sys;

/// <summary>Cancels a delayed call for its object when the object is destroyed.</summary>
public sealed class DelayExcuteClass : Component
{
    protected override void Destroyed() => SysTimer.GetInstance().RemoveDelayExcute(Owner);
}
