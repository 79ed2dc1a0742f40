using System.Collections.Concurrent;

namespace Vantor.Engine;

/// <summary>The number of a shader value's name. A name converts by itself; keep the number where a value is set every frame.</summary>
public readonly record struct PropertyId(int Number)
{
    private static readonly ConcurrentDictionary<string, int> _numbers = new();
    private static int _last;

    public static implicit operator PropertyId(string name) =>
        new(_numbers.TryGetValue(name, out var number) ? number : _numbers.GetOrAdd(name, static _ => Interlocked.Increment(ref _last)));
}
