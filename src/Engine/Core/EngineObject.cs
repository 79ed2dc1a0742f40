using System.Diagnostics.CodeAnalysis;

namespace Vantor.Engine;

/// <summary>
/// Whatever the engine can destroy: scene objects, components and assets. A destroyed object equals null wherever it
/// is still held, so compare with <c>== null</c>; the analyser refuses <c>?.</c>, <c>??</c> and <c>is null</c>, which
/// look past the operator.
/// </summary>
public abstract class EngineObject
{
    private static int _lastId;

    private bool _isEnding;

    protected EngineObject() => Id = Interlocked.Increment(ref _lastId);

    /// <summary>Unique in this process, never 0.</summary>
    public int Id { get; }

    public virtual string Name { get; set; } = "";

    internal bool IsDestroyed { get; private set; }

    /// <summary>Destroys at the end of this frame. None and destroyed objects are fine.</summary>
    public static void Destroy(EngineObject? target) => Destruction.Queue(target);

    /// <summary>Destroys within this call.</summary>
    public static void DestroyNow(EngineObject? target)
    {
        if (target == null || target._isEnding)
        {
            return;
        }
        target._isEnding = true;
        target.Demolish();
        target.IsDestroyed = true;
    }

    /// <summary>Runs once, just before the object begins to equal null.</summary>
    private protected virtual void Demolish()
    {
    }

    private static bool IsNone([NotNullWhen(false)] EngineObject? target) => (object?)target == null || target.IsDestroyed;

    public static bool operator ==(EngineObject? left, EngineObject? right) =>
        IsNone(left) ? IsNone(right) : ReferenceEquals(left, right);

    public static bool operator !=(EngineObject? left, EngineObject? right) => !(left == right);

    public override bool Equals(object? other) => other is EngineObject or null && this == (EngineObject?)other;

    public override int GetHashCode() => Id;

    public override string ToString() => IsDestroyed ? $"{Name} (destroyed)" : Name;
}
