namespace Vantor.Engine;

/// <summary>An animation: values that change over time, and methods that are called at certain times. Several animators can share a clip.</summary>
public sealed class AnimationClip : EngineObject
{
    private readonly List<ClipEvent> _events = [];

    /// <summary>Seconds of one run.</summary>
    public float Length { get; set; }

    public bool IsLooping { get; set; }

    public List<ClipTrack> Tracks { get; } = [];

    /// <summary>The events, sorted by time.</summary>
    public IReadOnlyList<ClipEvent> Events => _events;

    /// <summary>Adds an event, which calls a method on all components of the animator's object that have it.</summary>
    public void AddEvent(float time, string method, object? argument = null)
    {
        var index = _events.FindLastIndex(known => known.Time <= time) + 1;
        _events.Insert(index, new ClipEvent(time, method, argument));
    }
}
