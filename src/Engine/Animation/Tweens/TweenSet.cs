namespace Vantor.Engine;

/// <summary>Tweens that are updated together, in the order in which they were created.</summary>
internal sealed class TweenSet
{
    private readonly List<Tween> _tweens = [];

    public void Add(Tween tween) => _tweens.Add(tween);

    public void Clear() => _tweens.Clear();

    public void Advance(double seconds)
    {
        // Tweens that a callback creates start with the next step.
        var count = _tweens.Count;
        var keptCount = 0;
        for (var i = 0; i < count; i++)
        {
            var tween = _tweens[i];
            // Tween.Manually can have moved the tween to another set.
            if (tween.TweenSet == this && tween.IsActive)
            {
                AdvanceOne(tween, seconds);
            }
            if (_tweens.Count < count)
            {
                return; // a callback has cleared the set
            }
            if (tween.TweenSet == this && tween.IsActive)
            {
                _tweens[keptCount++] = tween;
            }
        }
        _tweens.RemoveRange(keptCount, count - keptCount);
    }

    public void Kill(object target, bool complete)
    {
        // Tweens that a callback creates aren't killed.
        var count = _tweens.Count;
        for (var i = 0; i < count && i < _tweens.Count; i++)
        {
            if (_tweens[i].TweenSet == this && Equals(_tweens[i].Target, target))
            {
                _tweens[i].Kill(complete);
            }
        }
    }

    private static void AdvanceOne(Tween tween, double seconds)
    {
        try
        {
            tween.Advance(seconds);
        }
        catch (Exception error)
        {
            Log.Error(error, $"tween with the target {tween.Target ?? "null"}");
            tween.Kill();
        }
    }
}
