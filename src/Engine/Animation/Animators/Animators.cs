namespace Vantor.Engine;

/// <summary>The active animators. They are updated together, after the <c>Frame</c> methods and the routines of all components.</summary>
internal static class Animators
{
    private static readonly List<Animator?> _active = [];

    public static void Add(Animator animator) => _active.Add(animator);

    public static void Remove(Animator animator)
    {
        var index = _active.FindIndex(known => ReferenceEquals(known, animator));
        if (index >= 0)
        {
            _active[index] = null; // the gap is removed at the end of Run, which may be in progress
        }
    }

    public static void Run()
    {
        var count = _active.Count;
        for (var i = 0; i < count && i < _active.Count; i++)
        {
            var animator = _active[i];
            if ((object?)animator == null)
            {
                continue;
            }
            try
            {
                animator.Advance(Time.Delta);
            }
            catch (Exception error)
            {
                Log.Error(error, animator.DescribeForLog("animation"));
            }
        }
        _active.RemoveAll(static animator => (object?)animator == null);
    }

    public static void Reset() => _active.Clear();
}
