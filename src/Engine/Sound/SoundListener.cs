namespace Vantor.Engine;

/// <summary>The place from which the player hears. If there are several listeners, the latest to become active is used.</summary>
public sealed class SoundListener : Component
{
    private static readonly List<SoundListener> _active = [];

    public static SoundListener? Current => _active.Count == 0 ? null : _active[^1];

    protected override void Activated() => _active.Add(this);

    protected override void Deactivated() => _active.Remove(this);
}
