namespace Vantor.Battle;

/// <summary>Updates a battle in every frame of the game.</summary>
public sealed class MonoScheduler : Component
{
    /// <summary>Called in every frame with the seconds since the last one.</summary>
    public Action<float>? onUpdate { get; set; }

    protected override void Frame() => onUpdate?.Invoke(Time.Delta);

    protected override void Destroyed() => onUpdate = null;
}
