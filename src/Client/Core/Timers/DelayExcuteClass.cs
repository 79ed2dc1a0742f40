namespace Vantor.Sys;

/// <summary>Withdraws a call put off for its object when that ends.</summary>
public sealed class DelayExcuteClass : Component
{
    protected override void Destroyed() => SysTimer.GetInstance().RemoveDelayExcute(Owner);
}
