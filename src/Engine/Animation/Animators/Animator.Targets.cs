namespace Vantor.Engine;

/// <summary>The values that the clips drive.</summary>
public sealed partial class Animator
{
    /// <summary>Every value that any clip has driven.</summary>
    private readonly Dictionary<(object Owner, string Value), ClipTarget> _targets = [];
    private readonly List<(ClipTarget Target, bool IsRoot)> _driven = [];

    private void TakeTargets(AnimationClip? clip)
    {
        foreach (var (target, _) in _driven)
        {
            target.Take(null);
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
            if (target.IsDriven)
            {
                target.Take(track);
                continue;
            }
            SetAside(owner, track.Value, true);
            target.Take(track);
            SetAside(owner, track.Value, false);
            _driven.Insert(0, (target, ReferenceEquals(owner, Transform) && !track.Value.Contains("Scale"))); // shown after those on their way back
        }
    }

    /// <summary>
    /// What begins to move takes the value that it finds for its rest. Another clip's target that is still on its way back with a part of
    /// it, or the whole, must be there for that moment: else a body would rise a little with each blow.
    /// </summary>
    private void SetAside(object owner, string value, bool isAside)
    {
        foreach (var ((known, other), target) in _targets)
        {
            if (target.IsDriven && ReferenceEquals(known, owner) && other.Length != value.Length &&
                (other.Length < value.Length ? IsPart(value, other) : IsPart(other, value)))
            {
                target.SetAside(isAside);
            }
        }

        static bool IsPart(string part, string whole) => part[whole.Length] == '.' && part.StartsWith(whole, StringComparison.Ordinal);
    }

    private void Show(float seconds)
    {
        seconds = Math.Abs(seconds); // values go over to a clip that runs backwards too
        var weight = _fade <= seconds ? 1 : seconds / _fade;
        _fade = Math.Max(_fade - seconds, 0);
        var time = (float)_time;
        if (_state is { Clip: var clip } && clip != null && clip.Length > 0)
        {
            time = clip.IsLooping ? (float)(_time % clip.Length) : Math.Clamp(time, 0, clip.Length);
        }
        // A value may switch the animator itself off, which empties the list.
        for (var i = _driven.Count - 1; i >= 0 && i < _driven.Count; i--)
        {
            var (target, isRoot) = _driven[i];
            if (!isRoot || RootMotion)
            {
                target.Show(time, weight);
            }
            if (target.Track == null && weight >= 1 && i < _driven.Count)
            {
                target.Release();
                _driven.RemoveAt(i);
            }
        }
    }

    /// <summary>Puts everything back at once.</summary>
    private void FreeTargets()
    {
        foreach (var (target, isRoot) in _driven)
        {
            target.Take(null);
            if (!isRoot || RootMotion)
            {
                target.Show(0, 1);
            }
            target.Release();
        }
        _driven.Clear();
    }
}
