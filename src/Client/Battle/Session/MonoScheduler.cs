namespace Vantor.Battle;

/// <summary>Drives a battle with the frames of the game.</summary>
public sealed class MonoScheduler : Component
{
    public Action<float>? onUpdate { get; set; }

    protected override void Frame() => onUpdate?.Invoke(Time.Delta);

    protected override void Destroyed() => onUpdate = null;
}
