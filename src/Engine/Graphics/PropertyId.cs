using System.Collections.Concurrent;

namespace Vantor.Engine;

/// <summary>
/// A number that stands for the name of a shader value. Names are converted implicitly, which takes a search. If a value is set in
/// every frame, store its <see cref="PropertyId"/>.
/// </summary>
public readonly record struct PropertyId(int Number)
{
    private static readonly ConcurrentDictionary<string, int> _numbers = new();
    private static int _last;

    public static implicit operator PropertyId(string name) =>
        new(_numbers.TryGetValue(name, out var number) ? number : _numbers.GetOrAdd(name, static _ => Interlocked.Increment(ref _last)));
}
