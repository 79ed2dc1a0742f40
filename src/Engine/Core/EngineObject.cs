using System.Diagnostics.CodeAnalysis;

namespace Vantor.Engine;

/// <summary>
/// Base class of everything that the engine can destroy: scene objects, components and assets. A destroyed object equals null, so
/// compare with <c>== null</c>. The analyser refuses <c>?.</c>, <c>??</c> and <c>is null</c>, because they don't notice that an object
/// is destroyed.
/// </summary>
public abstract class EngineObject
{
    private static int _lastId;

    private bool _isBeingDestroyed;

    protected EngineObject() => Id = Interlocked.Increment(ref _lastId);

    /// <summary>A number that is unique in this process, and never 0.</summary>
    public int Id { get; }

    public virtual string Name { get; set; } = "";

    internal bool IsDestroyed { get; private set; }

    /// <summary>Destroys an object at the end of this frame. Does nothing if it is null or already destroyed.</summary>
    public static void Destroy(EngineObject? target) => Destruction.Queue(target);

    /// <summary>Destroys an object immediately. Does nothing if it is null or already destroyed.</summary>
    public static void DestroyNow(EngineObject? target)
    {
        if (target == null || target._isBeingDestroyed)
        {
            return;
        }
        target._isBeingDestroyed = true;
        target.OnDestroying();
        target.IsDestroyed = true;
    }

    /// <summary>Called once when the object is destroyed, just before it starts to equal null.</summary>
    private protected virtual void OnDestroying()
    {
    }

    private static bool EqualsNull([NotNullWhen(false)] EngineObject? target) => (object?)target == null || target.IsDestroyed;

    public static bool operator ==(EngineObject? left, EngineObject? right) =>
        EqualsNull(left) ? EqualsNull(right) : ReferenceEquals(left, right);

    public static bool operator !=(EngineObject? left, EngineObject? right) => !(left == right);

    public override bool Equals(object? other) => other is EngineObject or null && this == (EngineObject?)other;

    public override int GetHashCode() => Id;

    public override string ToString() => IsDestroyed ? $"{Name} (destroyed)" : Name;
}
