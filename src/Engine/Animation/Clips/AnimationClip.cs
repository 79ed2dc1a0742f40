namespace Vantor.Engine;

/// <summary>Values that change over time, and calls at moments of it. Any number of animators can share a clip.</summary>
public sealed class AnimationClip : EngineObject
{
    private readonly List<ClipEvent> _events = [];

    /// <summary>Seconds of one run.</summary>
    public float Length { get; set; }

    public bool IsLooping { get; set; }

    public List<ClipTrack> Tracks { get; } = [];

    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<ClipEvent> Events => _events;

    /// <summary>Calls this method of any component on the animator's object when the clip passes the time.</summary>
    public void AddEvent(float time, string method, object? argument = null)
    {
        var place = _events.FindLastIndex(known => known.Time <= time) + 1;
        _events.Insert(place, new ClipEvent(time, method, argument));
    }
}
