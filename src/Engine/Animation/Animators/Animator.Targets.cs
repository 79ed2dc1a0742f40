namespace Vantor.Engine;

/// <content>The part of the animator that sets its targets: the values that clips change.</content>
public sealed partial class Animator
{
    /// <summary>Every value that a clip has driven so far, by its owner and name.</summary>
    private readonly Dictionary<(object Owner, string Value), ClipTarget> _targets = [];

    /// <summary>
    /// The values that the current clip drives, and those that return to their rest values. A rest value is the value before any clip changed it. IsRoot
    /// marks the position and rotation of the animator's own object, which only change with <see cref="RootMotion"/>.
    /// </summary>
    private readonly List<(ClipTarget Target, bool IsRoot)> _driven = [];

    /// <summary>Lets a clip drive its values from now on. All other driven values return to their rest values.</summary>
    private void DriveTargets(AnimationClip? clip)
    {
        foreach (var (target, _) in _driven)
        {
            target.SetTrack(null);
        }
        foreach (var track in clip == null ? [] : clip.Tracks)
        {
            var found = ClipTarget.Find(Transform, track, out var owner);
            if (found == null || owner == null)
            {
                Log.Warning($"{Owner.Path} has no {track.Path}:{track.Value} for the clip {clip!.Name}");
                continue;
            }
            if (!_targets.TryGetValue((owner, track.Value), out var target))
            {
                _targets.Add((owner, track.Value), target = found);
            }
            if (target.HasRestValue) // the value is still in the list, because an earlier clip has driven it
            {
                target.SetTrack(track);
                continue;
            }
            // SetTrack stores the current value, for example an x coordinate, as the rest value. If an earlier clip has changed the position, this x
            // is wrong. So the position returns to its rest value during the call.
            SetOverlappingAtRest(owner, track.Value, isAtRest: true);
            target.SetTrack(track);
            SetOverlappingAtRest(owner, track.Value, isAtRest: false);
            // Values at the start of the list are set last, so this value overrides those that are still returning.
            _driven.Insert(0, (target, ReferenceEquals(owner, Transform) && !track.Value.Contains("Scale")));
        }
    }

    /// <summary>
    /// Sets all driven values that overlap with a given one to their rest values, or back. For example, a position overlaps with its x coordinate.
    /// </summary>
    /// <param name="isAtRest">True to set the rest values, false to return to the animated values.</param>
    private void SetOverlappingAtRest(object owner, string value, bool isAtRest)
    {
        foreach (var ((otherOwner, otherValue), target) in _targets)
        {
            if (target.HasRestValue && ReferenceEquals(otherOwner, owner) && (IsPart(value, otherValue) || IsPart(otherValue, value)))
            {
                target.SetAtRest(isAtRest);
            }
        }

        static bool IsPart(string part, string whole) =>
            part.Length > whole.Length && part[whole.Length] == '.' && part.StartsWith(whole, StringComparison.Ordinal);
    }

    private void UpdateTargets(float seconds)
    {
        seconds = Math.Abs(seconds); // negative while a clip runs backwards
        // With the weight 1, this update sets the new values. With a lower weight, it only moves the current values towards them.
        var weight = _fade <= seconds ? 1 : seconds / _fade;
        _fade = Math.Max(_fade - seconds, 0);
        var time = (float)_time;
        if (_state is { Clip: var clip } && clip != null && clip.Length > 0)
        {
            time = clip.IsLooping ? (float)(_time % clip.Length) : Math.Clamp(time, 0, clip.Length);
        }
        // Setting a value can deactivate the animator itself, which empties the list.
        for (var i = _driven.Count - 1; i >= 0 && i < _driven.Count; i--)
        {
            var (target, isRoot) = _driven[i];
            if (!isRoot || RootMotion)
            {
                target.Apply(time, weight);
            }
            if (target.Track == null && weight >= 1 && i < _driven.Count)
            {
                target.ForgetRestValue();
                _driven.RemoveAt(i);
            }
        }
    }

    /// <summary>Returns all driven values to their rest values at once.</summary>
    private void RestoreTargets()
    {
        foreach (var (target, isRoot) in _driven)
        {
            target.SetTrack(null);
            if (!isRoot || RootMotion)
            {
                target.Apply(0, 1);
            }
            target.ForgetRestValue();
        }
        _driven.Clear();
    }
}
